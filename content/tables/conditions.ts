/** An awakening counts the levels anew, so a bare `ROLE_LEVEL` would take away what the hero has earned. */
export const reachedLevel = (level: number): string => `ROLE_LEVEL>=${level}||ROLE_AWAKENING_LEVEL>=1`;

/** A first profession brings a core, and with it the use of runes. */
export const HAS_CORE = 'PROFESSION_OVER(profession_1_1)||PROFESSION_OVER(profession_2_1)';
