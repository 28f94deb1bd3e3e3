import { type CSSProperties, useImperativeHandle, useLayoutEffect, useRef } from 'react';

import { useAfterPaint } from '@/hooks/useAfterPaint';

import type { SnapPagerProps } from './pagerTypes';

/**
 * How far the pages can move beyond the first and the last. Where nothing can move at all, a swipe
 * is taken for the wish to go back in the browser.
 */
const SLACK = 1;

/** Pages side by side, of which one stops in the middle. Only those that are given are drawn. */
export function SnapPager({
  ref,
  count,
  initialIndex,
  inset,
  pageLength,
  isEnabled,
  onMove,
  pages,
}: SnapPagerProps) {
  const scroller = useRef<HTMLDivElement>(null);
  const stops = useRef<HTMLDivElement>(null);
  const place = useRef(initialIndex);
  const hasStops = useAfterPaint(true);

  const offerStops = (isOffered: (index: number) => boolean) => {
    const elements = [...(stops.current?.children ?? [])];
    elements.forEach((stop, index) => {
      if (!(stop instanceof HTMLElement)) return;
      stop.style.scrollSnapAlign = isOffered(index) ? 'center' : 'none';
    });
  };
  /** One movement of the finger turns one page. A fast one would run past the next stop. */
  const touch = () => offerStops((index) => Math.abs(index - place.current) <= 1);

  useImperativeHandle(ref, () => ({
    moveTo: (index, isAnimated) =>
      scroller.current?.scrollTo({
        left: index * pageLength + SLACK,
        behavior: isAnimated ? 'smooth' : 'instant',
      }),
    touch,
  }));

  // Pages of another width stand in other places.
  useLayoutEffect(() => {
    scroller.current?.scrollTo({ left: place.current * pageLength + SLACK, behavior: 'instant' });
  }, [pageLength]);

  return (
    <div
      ref={scroller}
      onScroll={({ currentTarget }) => {
        const position = (currentTarget.scrollLeft - SLACK) / pageLength;
        place.current = Math.round(position);
        onMove(position);
      }}
      onScrollEnd={() => offerStops(() => true)}
      onTouchStartCapture={touch}
      style={{ ...scrollerStyle, overflowX: isEnabled ? 'auto' : 'hidden' }}
    >
      <div style={{ width: count * pageLength + 2 * (inset + SLACK), height: '100%' }}>
        {/* A browser that finds other stops in the middle of a swipe loses its aim. */}
        <div ref={stops}>
          {hasStops && <Stops count={count} inset={inset} pageLength={pageLength} />}
        </div>
        {pages.map(({ index, key, isActive, content }) => (
          <div
            key={key}
            inert={!isActive}
            style={{ ...pageStyle, left: inset + SLACK + index * pageLength, width: pageLength }}
          >
            {content}
          </div>
        ))}
      </div>
    </div>
  );
}

function Stops({
  count,
  inset,
  pageLength,
}: Pick<SnapPagerProps, 'count' | 'inset' | 'pageLength'>) {
  return Array.from({ length: count }, (_, index) => (
    <i
      key={index}
      style={{ ...stopStyle, left: inset + SLACK + index * pageLength, width: pageLength }}
    />
  ));
}

const scrollerStyle: CSSProperties = {
  position: 'relative',
  flex: 1,
  minHeight: 0,
  overflowY: 'hidden',
  overscrollBehaviorX: 'contain',
  scrollSnapType: 'x mandatory',
  scrollbarWidth: 'none',
};

const pageStyle: CSSProperties = {
  position: 'absolute',
  top: 0,
  bottom: 0,
  display: 'flex',
  flexDirection: 'column',
};

const stopStyle: CSSProperties = {
  position: 'absolute',
  height: 1,
  visibility: 'hidden',
  scrollSnapAlign: 'center',
  scrollSnapStop: 'always',
};
