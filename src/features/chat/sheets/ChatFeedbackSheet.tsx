import { useState } from 'react';
import { ScrollView, StyleSheet, TextInput, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ActionButton } from '@/components/buttons/ActionButton';
import { ActionButtonType } from '@/components/buttons/actionButtonTypes';
import { Checkbox } from '@/components/inputs/Checkbox';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useKbVisible } from '@/hooks/device/useKbVisible';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeName } from '@/hooks/useThemeName';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Overlays } from '@/hub/names';
import { Observable } from '@/hub/Observable';
import type { OverlayProps } from '@/hub/overlays';
import { t, tName } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';

import type { FeedbackType } from '../chatPageTypes';
import { FEEDBACK_TOPIC } from '../feedbackTopic';

type ChatFeedbackParams = { type: FeedbackType };

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.ChatFeedback]: ChatFeedbackParams;
  }
}

const feedbackTags = [
  { name: 'Response not accurate', value: 'accuracy' },
  { name: 'Response incomplete', value: 'completeness' },
  { name: 'Other', value: '' },
];

type TagRowProps = { name: string; isTicked: boolean; onPress: () => void };

function TagRow({ name, isTicked, onPress }: TagRowProps) {
  const styles = useThemeStyle(styleCreator);

  return (
    // Screen reader and keyboard use the checkbox; the rest of the row is only for touch.
    <PressArea
      accessible={false}
      focusable={false}
      importantForAccessibility="no"
      onPress={onPress}
      style={styles.tag}
      testID={`feedback-item-${name}`}
    >
      <Checkbox
        accessibilityLabel={tName(name)}
        onPress={onPress}
        selection={isTicked ? 'selected' : 'unselected'}
        testId={`${name}-checkbox`}
      />
      <Text
        accessibilityElementsHidden
        importantForAccessibility="no"
        numberOfLines={1}
        style={styles.tagName}
      >
        {tName(name)}
      </Text>
    </PressArea>
  );
}

/** Asks the user what was good or wrong about an answer. */
export function ChatFeedbackSheet({ type, ...sheet }: ChatFeedbackParams & OverlayProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const theme = useThemeName();
  const { width, height } = useWindowDimensions();
  const { isTablet } = useTabletContext();
  const { visible: isTyping, keyboardHeight } = useKbVisible();
  const { bottom } = useSafeAreaInsets();
  const [feedbackText, setFeedbackText] = useState('');
  const [ticked, setTicked] = useState<string[]>([]);

  const isLow = width > height && !isTablet;
  const hasTags = type === 'negative' && !(isLow && isTyping);
  const placeholder = t(
    type === 'positive' ? 'chat.feedback.postiveFeedback' : 'chat.feedback.negativeFeedback',
  );

  const toggle = (value: string) =>
    setTicked(
      ticked.includes(value) ? ticked.filter((other) => other !== value) : [...ticked, value],
    );

  const submit = () => {
    const tags = feedbackTags.map(({ value }) => value).filter((value) => ticked.includes(value));
    // Close it first, since closing an overlay removes the notice.
    sheet.onDismiss();
    Observable.notify(FEEDBACK_TOPIC, { feedbackText, tags });
  };

  return (
    <BottomSheet
      {...sheet}
      contentContainerStyle={[styles.panel, { paddingBottom: keyboardHeight + bottom }]}
      forceOverlayStyle
      title={t('chat.feedback.title')}
      withCloseButton
    >
      <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        {hasTags &&
          feedbackTags.map(({ name, value }) => (
            <TagRow
              key={name}
              isTicked={ticked.includes(value)}
              name={name}
              onPress={() => toggle(value)}
            />
          ))}
        <TextInput
          accessibilityLabel={placeholder}
          autoComplete="off"
          keyboardAppearance={theme}
          multiline
          onChangeText={setFeedbackText}
          placeholder={placeholder}
          placeholderTextColor={colors.fadeText}
          returnKeyType="done"
          style={styles.field}
          submitBehavior="blurAndSubmit"
          testID="feedback-text"
          value={feedbackText}
        />
        <View style={styles.submit}>
          <ActionButton
            disabled={ticked.length === 0 && feedbackText === ''}
            onPress={submit}
            testId="submitFeedback"
            title={t('chat.feedback.submit')}
            type={ActionButtonType.Danger}
          />
        </View>
      </ScrollView>
    </BottomSheet>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    panel: { height: 'auto', maxHeight: '100%' },
    content: { padding: 2 * metrics.gridStep, paddingTop: metrics.gridStep },
    tag: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 2 * metrics.gridStep,
      height: 6 * metrics.gridStep,
    },
    tagName: { flex: 1, fontSize: 16 },
    field: {
      height: 90,
      marginTop: metrics.gridStep,
      padding: 12,
      borderWidth: 1,
      borderRadius: 6,
      borderColor: colors.border2,
      backgroundColor: colors.fill,
      fontFamily: fonts.regular,
      fontSize: 16,
      color: colors.bodyText,
      textAlignVertical: 'top',
    },
    submit: { flexDirection: 'row', marginTop: 2 * metrics.gridStep },
  });
