/*
 * Checks how triangles merge into a polygon, how edges are shared and where a triangle's
 * circumscribed circle lies, all on the corners of one 2 by 2 square. The tests share the corner
 * objects themselves, because the polygon matches vertices by identity, not by coordinates.
 */
import { expect, test } from 'vitest';
import { Vec2 } from '../../../platform/math/Vec2';
import { MeshEdge } from './MeshEdge';
import { MeshPolygon } from './MeshPolygon';
import { MeshTriangle } from './MeshTriangle';

const [a, b, c, d] = [new Vec2(0, 0), new Vec2(2, 0), new Vec2(2, 2), new Vec2(0, 2)];

test('triangles merge into one ring, and leave it again', () => {
  const [first, second] = [new MeshTriangle(a, b, c), new MeshTriangle(c, d, a)];
  const square = new MeshPolygon([first, second]);
  // In the ring a, b, c, the side from c to a matches the second triangle, so its third vertex d
  // goes in after c.
  expect(square.points).toEqual([a, b, c, d]);
  expect([square.isConvex(), square.containsPoint(b), square.containsPoint({ x: 3, y: 1 })]).toEqual([
    true,
    true,
    false,
  ]);
  square.autoCalc();
  expect(square.centerOfGravity).toEqual(new Vec2(1, 1));
  // This is the diagonal from c to a, which joins no two successive points of the ring.
  expect(square.edges).not.toContain(first.edge3);

  const above = new MeshPolygon([new MeshTriangle(d, c, new Vec2(1, 5))]);
  above.autoCalc();
  square.addNeighbour(above);
  square.addNeighbour(above);
  expect(square.neighbours).toEqual([above]);
  square.removeTriangle(first);
  expect(square.points).toEqual([c, d, a]);
});

test('an edge is one object for both directions, and keeps its triangles on their sides', () => {
  const triangle = new MeshTriangle(a, b, d);
  triangle.generateRelation();
  const edge = MeshEdge.createEdge(b, a);
  expect([edge, edge.START, edge.LEFT_TRI]).toEqual([triangle.edge1, a, triangle]);
  edge.reverse();
  expect([edge.START, edge.LEFT_TRI, edge.RIGHT_TRI]).toEqual([b, undefined, triangle]);
  edge.reverse();
});

// With a right angle at a, the centre is the middle of the side b–d.
test('the circle round a triangle', () => {
  const { center, R } = new MeshTriangle(a, b, d).getOutsideCircle();
  expect([center, R]).toEqual([new Vec2(1, 1), Math.SQRT2]);
});
