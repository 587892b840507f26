import { icon } from './kit';
import { layers, node, type Piece, piece, withController } from './layout';

/** The point around which an effect plays. */
export const effectPoint = (name: string, scale = 1): Piece =>
  node('', piece({ name, width: 0, height: 0, children: [] }), { scale, touchable: false });

/** The size for which the frames' effects are drawn. */
const FRAME_SIDE = 112;

/** A head in its frame, with the children that `PlayerHead` fills. */
export function playerHead(side = 96): Piece {
  const inner = Math.round(side * 0.82);
  return withController(
    'CC_ctrlHaveHead',
    ['0', '1'],
    layers([
      icon('', inner, {
        url: '2d/icon/header/touxiang_999',
        gears: { show: ['CC_ctrlHaveHead', '0'] },
      }),
      icon('CC_loaderHead', inner),
      icon('CC_loaderKuang', side),
      effectPoint('CC_nodeKuangEff', side / FRAME_SIDE),
    ]),
  );
}
