/** The running program's own classes, as they are after each start of the game. */
export async function program() {
  return {
    ...(await import('../../src/platform/engine/Camera')),
    ...(await import('../../src/platform/toolkit/GRoot')),
    ...(await import('../../src/platform/toolkit/GComponent')),
    ...(await import('../../src/ui/views/ViewManager')),
    ...(await import('../../src/entries/boot/gameManagers')),
    ...(await import('../../src/login/mgrAccount')),
    ...(await import('../../src/net/Server')),
  };
}

export type Program = Awaited<ReturnType<typeof program>>;
