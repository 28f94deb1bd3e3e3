import { useState } from 'react';
import { View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Switcher } from '@/components/inputs/Switcher';
import { createTranslationSelector } from '@/features/article/selectors';
import { setActiveTranslation } from '@/features/article/translations';
import { runOnNextFrame } from '@/platform/device/appLife';
import { metrics } from '@/theme/metrics';

type NewsDetailsTranslationSwitcherProps = { articleId: string };

/** The languages of an article; hidden when there is only one. */
export function NewsDetailsTranslationSwitcher({ articleId }: NewsDetailsTranslationSwitcherProps) {
  const dispatch = useDispatch();
  const [getTranslation] = useState(() => createTranslationSelector(articleId));
  const { data, activeTranslation, parentId } = useSelector(getTranslation);
  const [chosenKey, setChosenKey] = useState<string>();

  if (!data || data.length < 2 || !parentId) return null;
  // A newer version in the same language may replace the one that is being read.
  const active = data.find(({ key }) => key === activeTranslation) ?? data[0];

  return (
    <View style={styles.switcher}>
      <Switcher
        activeItemKey={active?.key}
        itemLoaders={chosenKey ? { [chosenKey]: true } : undefined}
        items={data}
        onActiveItemChange={({ key }) => {
          setChosenKey(key);
          // The other text takes a moment to draw; until then the press is visible.
          runOnNextFrame(() => {
            dispatch(setActiveTranslation({ parentArticleId: parentId, translationId: key }));
            setChosenKey(undefined);
          });
        }}
      />
    </View>
  );
}

const styles = { switcher: { marginTop: 2 * metrics.gridStep } };
