import type { PDFViewer } from 'pdfjs-dist/legacy/web/pdf_viewer.mjs';

const MAX_ZOOM = 5;
/**
 * In milliseconds. While the fingers move, the drawn pages are only stretched; after this pause
 * they are drawn again.
 */
const REDRAW_DELAY = 300;

/** Keeps the pages as wide as the view. Two fingers, or the wheel with Ctrl, zoom. */
export function followZoom(viewer: PDFViewer, container: HTMLElement) {
  let fitted = 1;
  let zoom = 1;
  let width = 0;
  let lastDistance = 0;

  const fitWidth = () => {
    if (container.clientWidth === width || container.clientWidth === 0) return;
    width = container.clientWidth;
    viewer.currentScaleValue = 'page-width';
    fitted = viewer.currentScale;
    zoom = 1;
  };
  fitWidth();
  new ResizeObserver(fitWidth).observe(container);

  const zoomBy = (factor: number, origin: [x: number, y: number]) => {
    zoom = Math.min(Math.max(zoom * factor, 1), MAX_ZOOM);
    if (zoom === 1) viewer.currentScaleValue = 'page-width';
    else {
      const scaleFactor = (fitted * zoom) / viewer.currentScale;
      viewer.updateScale({ scaleFactor, origin, drawingDelay: REDRAW_DELAY });
    }
  };

  const followFingers = (event: TouchEvent) => {
    const [one, other] = [event.touches[0], event.touches[1]];
    if (!one || !other) return;
    if (event.cancelable) event.preventDefault();
    const distance = Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY);
    if (event.type === 'touchmove' && lastDistance > 0) {
      zoomBy(distance / lastDistance, [
        (one.clientX + other.clientX) / 2,
        (one.clientY + other.clientY) / 2,
      ]);
    }
    lastDistance = distance;
  };
  container.addEventListener('touchstart', followFingers, { passive: false });
  container.addEventListener('touchmove', followFingers, { passive: false });

  const followWheel = (event: WheelEvent) => {
    if (!event.ctrlKey) return;
    event.preventDefault();
    zoomBy(Math.exp(-event.deltaY / 200), [event.clientX, event.clientY]);
  };
  container.addEventListener('wheel', followWheel, { passive: false });
}
