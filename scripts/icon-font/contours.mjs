/**
 * A contour is a start and the curves from there: each a list of one to three points, the last of
 * which is where it ends.
 */

/** The contours of a CanvasKit path, with its points moved by `place`. */
export function contoursOf(CanvasKit, path, place) {
  const commands = path.toCmds();
  const contours = [];
  let at = 0;
  const next = () => place(commands[at++], commands[at++]);

  while (at < commands.length) {
    const verb = commands[at++];
    const curves = contours.at(-1)?.curves;
    if (verb === CanvasKit.MOVE_VERB) contours.push({ start: next(), curves: [] });
    else if (verb === CanvasKit.LINE_VERB) curves.push([next()]);
    else if (verb === CanvasKit.QUAD_VERB) curves.push([next(), next()]);
    else if (verb === CanvasKit.CUBIC_VERB) curves.push([next(), next(), next()]);
    else if (verb === CanvasKit.CONIC_VERB) {
      const from = curves.at(-1)?.at(-1) ?? contours.at(-1).start;
      curves.push(arcAsCubic(from, next(), next(), commands[at++]));
    }
  }
  return contours;
}

function arcAsCubic(from, corner, to, weight) {
  const reach = (4 * weight) / (3 * (1 + weight));
  const towards = ([x, y]) => [x + (corner[0] - x) * reach, y + (corner[1] - y) * reach];
  return [towards(from), towards(to), to];
}

/** Path data in whole units. */
export function pathData({ start, curves }) {
  const write = (points) => points.map((point) => point.map(Math.round).join(' ')).join(' ');
  const letters = ['', 'L', 'Q', 'C'];
  return `M${write([start])}${curves.map((curve) => letters[curve.length] + write(curve)).join('')}Z`;
}

/**
 * Gives every contour the direction that fonts need: outer edges one way round and holes the other.
 */
export function wound(CanvasKit, contours) {
  const shapes = contours.map((contour) => CanvasKit.Path.MakeFromSVGString(pathData(contour)));
  return contours.map((contour, index) => {
    const around = shapes.filter(
      (shape, other) => other !== index && shape.contains(...contour.start),
    );
    const isHole = around.length % 2 === 1;
    return area(contour) > 0 === isHole ? reversed(contour) : contour;
  });
}

function area({ start, curves }) {
  const points = [start, ...curves.flat()];
  return points.reduce((sum, [x, y], index) => {
    const [nextX, nextY] = points[(index + 1) % points.length];
    return sum + x * nextY - nextX * y;
  }, 0);
}

function reversed({ start, curves }) {
  const ends = [start, ...curves.map((curve) => curve.at(-1))];
  return {
    start: ends.at(-1),
    curves: curves.map((curve, index) => [...curve.slice(0, -1).reverse(), ends[index]]).reverse(),
  };
}
