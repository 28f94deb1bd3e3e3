import { type CSSProperties, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';

import { ContentType } from '@/constants/contentEnums';
import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';
import { fonts } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';

import { AltViewMark } from './AltViewMark';
import type { ScrollTagsProps } from './ScrollTags';

/**
 * A strip of small chips that scrolls sideways. Long lists hold hundreds of them: a scroll view and
 * two elements for each chip would take a third of the time that a card takes to draw.
 */
export function ScrollTags({
  tags,
  showGradient = true,
  tagsContentContainer,
  tagsContentWrapper,
}: ScrollTagsProps) {
  const colors = useAppColors();
  const flash = t('breakingNews.tagAlias');

  // New tags start at their beginning. Only a strip that was moved is reset, because touching it
  // costs a layout.
  const moved = useRef<HTMLElement>(null);
  const names = tags.join();
  useLayoutEffect(() => {
    moved.current?.scrollTo({ left: 0 });
    moved.current = null;
  }, [names]);

  const renderTag = (tag: string, place: number) => {
    const isAltView = tag === ContentType.AltView;
    const chipColors: CSSProperties =
      tag === flash
        ? { backgroundColor: colors.accent, color: colors.flashTagText }
        : { backgroundColor: colors.greyMercury, color: colors.bodyText };
    return (
      <span
        key={place}
        data-testid={tag}
        style={{ ...chip, ...chipColors, textTransform: isAltView ? 'none' : 'uppercase' }}
      >
        {tag}
        {isAltView && <AltViewMark />}
      </span>
    );
  };

  return (
    // A tap on the tags is no press on the card around them.
    <View
      aria-label={tags.join(', ')}
      role="group"
      onStartShouldSetResponder={() => true}
      style={[tagsContentContainer, tagsContentWrapper]}
    >
      <div
        // A scrolling element would be a Tab stop; screen readers get the tags from the group.
        aria-hidden
        tabIndex={-1}
        onClick={(event) => event.stopPropagation()}
        onScroll={({ currentTarget }) => {
          moved.current = currentTarget;
        }}
        style={showGradient ? { ...strip, ...fade } : strip}
      >
        {[...new Set(tags)].map(renderTag)}
      </div>
    </View>
  );
}

const strip: CSSProperties = {
  display: 'flex',
  gap: metrics.gridStep,
  overflowX: 'auto',
  scrollbarWidth: 'none',
};

const fade: CSSProperties = {
  paddingRight: 4 * metrics.gridStep,
  maskImage: 'linear-gradient(to right, #000 85%, transparent)',
};

const chip: CSSProperties = {
  flexShrink: 0,
  padding: `${metrics.gridStep / 4}px ${metrics.gridStep}px`,
  borderRadius: metrics.gridStep / 4,
  fontFamily: fonts.regular,
  fontSize: 13,
  lineHeight: '18px',
  whiteSpace: 'nowrap',
};
