/** Registers all that the prefabs of rooms and of their editor carry. Import it lazily: players never need it. */
import './components/ComAddMapAttackRangeShow';
import './components/MapAttackChildRangeShow';
import './components/MapController';
import './components/MapLayout';
import './components/MapPrefabZIndex';
import './MapEditerController';

export { ComponentGameEditor } from './ComponentGameEditor';
