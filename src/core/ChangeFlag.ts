/** Tells its one reader whether something has changed since the last look. The first look always says yes. */
export class ChangeFlag {
  private raised = true;

  raise(): void {
    this.raised = true;
  }

  set(raised: boolean): void {
    this.raised = raised;
  }

  /** Answers whether the flag is up, and takes it down. */
  take(): boolean {
    const { raised } = this;
    this.raised = false;
    return raised;
  }
}
