/** An awakening counts the levels anew, so a bare `ROLE_LEVEL` would take away what the hero has earned. */
export const reachedLevel = (level: number): string => `ROLE_LEVEL>=${level}||ROLE_AWAKENING_LEVEL>=1`;
