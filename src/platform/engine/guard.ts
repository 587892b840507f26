/** Runs a callback of the program; what it throws is logged and stops nothing else. */
export function guard(run: () => void): void {
  try {
    run();
  } catch (error) {
    console.error(error);
  }
}
