import { type CSSProperties, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';

import { useAfterPaint } from '@/hooks/useAfterPaint';

import type { SnapPagerProps } from './pagerTypes';

/**
 * How far the pages can move beyond the first and the last. If they could not move at all, the
 * browser would take a swipe for "back".
 */
const SLACK = 1;

/**
 * The number of pages on each side of the current one that have a snap point. A list can have tens
 * of thousands.
 */
const REACH = 50;

/** Pages side by side that snap to the middle. Only the given `pages` are drawn. */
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
  const [middle, setMiddle] = useState(initialIndex);
  const firstStop = Math.max(0, middle - REACH);

  const offerStops = (isOffered: (index: number) => boolean) => {
    const elements = [...(stops.current?.children ?? [])];
    elements.forEach((stop, position) => {
      if (!(stop instanceof HTMLElement)) return;
      stop.style.scrollSnapAlign = isOffered(firstStop + position) ? 'center' : 'none';
    });
  };
  const moveStopsAlong = () => {
    if (Math.abs(place.current - middle) > REACH / 2) setMiddle(place.current);
  };
  /** One movement of the finger turns one page. A fast one would run past the next stop. */
  const touch = () => {
    offerStops((index) => Math.abs(index - place.current) <= 1);
    // Not every browser reports the end of scrolling.
    moveStopsAlong();
  };

  useImperativeHandle(ref, () => ({
    moveTo: (index, isAnimated) => {
      if (Math.abs(index - middle) >= REACH) {
        // Without a snap point the page would not stay where it is put.
        place.current = index;
        setMiddle(index);
        return;
      }
      scroller.current?.scrollTo({
        left: index * pageLength + SLACK,
        behavior: isAnimated ? 'smooth' : 'instant',
      });
    },
    touch,
  }));

  // Another page width changes all positions, and a distant page first needs its snap point.
  useLayoutEffect(() => {
    scroller.current?.scrollTo({ left: place.current * pageLength + SLACK, behavior: 'instant' });
  }, [pageLength, middle]);

  return (
    <div
      ref={scroller}
      onScroll={({ currentTarget }) => {
        const position = (currentTarget.scrollLeft - SLACK) / pageLength;
        place.current = Math.round(position);
        onMove(position);
      }}
      onScrollEnd={() => {
        offerStops(() => true);
        moveStopsAlong();
      }}
      onTouchStartCapture={touch}
      style={{ ...scrollerStyle, overflowX: isEnabled ? 'auto' : 'hidden' }}
    >
      <div style={{ width: count * pageLength + 2 * (inset + SLACK), height: '100%' }}>
        {/* If the snap points change during a swipe, the browser loses its target. */}
        <div ref={stops}>
          {hasStops && (
            <Stops
              first={firstStop}
              end={Math.min(count, middle + REACH + 1)}
              inset={inset}
              pageLength={pageLength}
            />
          )}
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

type StopsProps = Pick<SnapPagerProps, 'inset' | 'pageLength'> & { first: number; end: number };

function Stops({ first, end, inset, pageLength }: StopsProps) {
  return Array.from({ length: end - first }, (_, position) => (
    <i
      key={first + position}
      style={{
        ...stopStyle,
        left: inset + SLACK + (first + position) * pageLength,
        width: pageLength,
      }}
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
