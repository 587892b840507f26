import type { ACTOR_COMPONENT_TYPE } from '../../config/Const';

/** What an actor is built from; room files store one for each placed actor. */
export interface ActorResData {
  name: string;
  /** Without a prefab the actor is built from its components. */
  prefabUrl?: string;
  components?: readonly ActorResComponent[];
}

export interface ActorResComponent {
  type: ACTOR_COMPONENT_TYPE;
  data: any;
}
