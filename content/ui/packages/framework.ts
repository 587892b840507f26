/*
 * Describes a 720 by 1280 screen whose centred content box marks the designed area, with four ink
 * graphs between that box and the edges of the screen. At the designed size they have no
 * thickness; their follow rules stretch them when the screen is larger.
 */
import type { ChildForm, FollowEdges, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { COLOR } from '../skin';

/**
 * The follow rules name cc_nodeContent as a string, so renaming that node means changing all four
 * edges.
 */
const edge = (name: string, box: ChildForm['box'], follow: FollowEdges): ChildForm => ({
  name,
  kind: 'graph',
  fill: COLOR.ink,
  box,
  follow,
});

const framework: PackageForm = {
  name: '_framework',
  items: [
    {
      name: 'CustomScreenEdge',
      size: [720, 1280],
      opaque: false,
      children: [
        {
          name: 'cc_nodeContent',
          kind: 'graph',
          shape: 'none',
          box: [360, 640, 720, 1280],
          pivot: [0.5, 0.5],
          anchor: true,
          touchable: false,
          follow: 'center',
        },
        edge('cc_nodeLeft', [0, 0, 0, 1280], { left: 'left', right: 'cc_nodeContent.left', height: '' }),
        edge('cc_nodeRight', [720, 0, 0, 1280], { left: 'cc_nodeContent.right', right: 'right', height: '' }),
        edge('cc_nodeTop', [0, 0, 720, 0], { top: 'top', bottom: 'cc_nodeContent.top', width: '' }),
        edge('cc_nodeBottom', [0, 1280, 720, 0], {
          top: 'cc_nodeContent.bottom',
          bottom: 'bottom',
          width: '',
        }),
      ],
    },
  ],
};
export default framework;
