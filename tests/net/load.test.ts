/*
 * Sends 10,000 commands through an HTTP door that loses, delays, repeats or refuses some of its
 * answers, and checks that the sending side still ends each command once and in order. The door
 * wraps the one that startLink leaves in place, so it goes in after logIn and the login itself
 * runs undisturbed.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Server } from '../../src/net/Server';
import { doors, type HttpDoor } from '../../src/platform/engine/doors';
import { logIn, requestAny, startLink, type TestLink } from '../support/testLink';

let link: TestLink;
afterEach(() => {
  link.game.close();
  link.host.stop();
  vi.restoreAllMocks();
});

const names = (count: number): string[] => Array.from({ length: count }, (_, i) => `command_${i}`);
const TICK_MS = 50;

/** One answer in ten gets lost, comes late or comes twice; now and then the server has no time. */
function troubled(door: HttpDoor): HttpDoor {
  let count = 0;
  return {
    send(call, answer) {
      const turn = ++count;
      // The call goes out on every turn and only the answer suffers, so a command whose answer is
      // lost may already have been carried out.
      return door.send(call, (status, text) => {
        // This check comes first, so turn 970 gives -108 although it also divides by ten. Turns
        // 30, 60 and 90 match no branch and stay unanswered.
        if (turn % 97 === 0) answer(200, '{"code":-108}');
        else if (turn % 10) answer(status, text);
        else if (turn % 30 === 10) setTimeout(answer, 2500, status, text);
        else if (turn % 30 === 20) {
          answer(status, text);
          setTimeout(answer, 700, status, text);
        }
      });
    },
  };
}

test('10,000 commands over a bad line: each ends once, in order, answered or reported as failed', () => {
  const all = names(10_000);
  const answer = (_: unknown, param: unknown) => param;
  link = startLink({ commands: Object.fromEntries(all.map((name) => [name, answer])) });
  logIn(link);
  doors.http = troubled(doors.http);
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});

  const ended: string[] = [];
  let failed = 0;
  let sent = 0;
  for (let i = 0; ended.length < all.length && i < 1_000_000; i++) {
    link.host.clock.pass(TICK_MS);
    // One command leaves on every third step, so one per 150 ms of the host's clock. After the
    // last, the loop only lets time pass until all have ended.
    if (sent === all.length || i % 3) continue;
    const name = all[sent++];
    requestAny(
      name,
      { name },
      {
        onOk: (data: any) => expect(data.name).toBe(name),
        onFail: () => failed++,
        done: () => ended.push(name),
      },
    );
  }
  // A command that ended twice, never or out of turn would make the lists differ.
  expect(ended).toEqual(all);
  // Every 97th send is refused, which makes about 103 refusals in 10,000 sends.
  expect(failed).toBeGreaterThan(50);
  expect(failed).toBeLessThan(150);
  expect(Server.cmds).toEqual([]);
});
