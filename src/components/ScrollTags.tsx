import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';

import { TagChip } from './TagChip';

export type ScrollTagsProps = {
  tags: readonly string[];
  /** Fades the trailing edge. */
  showGradient?: boolean;
  /** Used on Android only, by containers that must not scroll while a finger rests on the tags. */
  onPressIn?: () => void;
  onPressOut?: () => void;
  /** Styles the scrolling content. */
  tagsContentContainer?: StyleProp<ViewStyle>;
  /** Styles the row of chips. */
  tagsContentWrapper?: StyleProp<ViewStyle>;
  /** Styles the fade. */
  gradientContainer?: StyleProp<ViewStyle>;
};

/** A strip of small chips that scrolls sideways. */
export function ScrollTags({ tags }: ScrollTagsProps) {
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false}>
      {tags.map((tag) => (
        <TagChip key={tag} tag={tag} />
      ))}
    </ScrollView>
  );
}
