/*
 * Gives the two kinds of road node, point and segment, their numbers.
 */
import { type MemberOf, numbers } from '../../config/enumerations';

export const ROAD_NODE_TYPE = numbers({ road_point: 1, road_segment: 2 });
export type ROAD_NODE_TYPE = MemberOf<typeof ROAD_NODE_TYPE>;
