import type { RoleAvatar } from '../battle/view/avatars/RoleAvatar';
import { SFSM } from '../core/flow/SFSM';

export const MAIN_ROLE_STATE = { normal: 0, read: 1, end_read: 2 } as const;

/** What the hero does on the main screen: he stands, sits down to read, and gets up again. */
export class IdleCycle {
  /** In seconds, like the three below. */
  readonly normalDuration = 8;
  readonly readDuration = 8;
  passedNormalTime = 0;
  passedReadTime = 0;
  readonly roleFSM = new SFSM();
  private avatar: RoleAvatar | undefined;

  constructor() {
    const { normal, read, end_read } = MAIN_ROLE_STATE;
    const nothing = (): void => {};
    this.roleFSM.rgState(normal, this.standUp, this.stand, nothing, this);
    this.roleFSM.rgState(read, this.sitDown, this.read, nothing, this);
    this.roleFSM.rgState(end_read, this.endReading, nothing, nothing, this);
    this.roleFSM.setNextState(normal);
  }

  /** The end of a clip dies with the avatar that played it, so the cycle stops waiting for it. */
  setAvatar(avatar: RoleAvatar): void {
    this.avatar = avatar;
    if (this.roleFSM.getCurState() === MAIN_ROLE_STATE.end_read)
      this.roleFSM.setNextState(MAIN_ROLE_STATE.normal);
  }

  update(dt: number): void {
    if (!this.avatar) return;
    this.avatar.tryUpdate(dt);
    this.roleFSM.update(dt);
  }

  private standUp(): void {
    this.passedNormalTime = 0;
    this.avatar!.playAnimation('idle');
  }

  private stand(dt: number): void {
    this.passedNormalTime += dt;
    if (this.passedNormalTime >= this.normalDuration) this.roleFSM.setNextState(MAIN_ROLE_STATE.read);
  }

  private sitDown(): void {
    this.passedReadTime = 0;
    this.playOnce('show', () => this.avatar!.playAnimation('idle2'));
  }

  private read(dt: number): void {
    this.passedReadTime += dt;
    if (this.passedReadTime >= this.readDuration) this.roleFSM.setNextState(MAIN_ROLE_STATE.end_read);
  }

  private endReading(): void {
    this.playOnce('end', () => this.roleFSM.setNextState(MAIN_ROLE_STATE.normal));
  }

  private playOnce(clip: string, completed: () => void): void {
    this.avatar!.playAnimation(clip, false, 1, false, completed);
  }
}
