/** The shape of a logic animation track, in seconds. */
export interface DummyTrackEntry {
  animationLast: number;
  animationEnd: number;
}
