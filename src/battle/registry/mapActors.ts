import { GeneratorForMonster } from '../runtime/GeneratorForMonster';

export const mapActors = {
  GENERATOR: GeneratorForMonster,
};
