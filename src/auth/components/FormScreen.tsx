import type { ReactNode, Ref } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { ActionButton } from '@/components/buttons/ActionButton';
import { ActionButtonType } from '@/components/buttons/actionButtonTypes';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

type FormScreenProps = {
  /** Receives the scroll view, to bring a part of the form into sight. */
  scrollRef?: Ref<ScrollView>;
  children: ReactNode;
  submitTitle: string;
  /** The form is filled in; until then the button is faded. */
  canSubmit: boolean;
  onSubmit: () => void;
  submitStyle?: StyleProp<ViewStyle>;
};

/** A form above its submit button, both clear of the keyboard. */
export function FormScreen({
  scrollRef,
  children,
  submitTitle,
  canSubmit,
  onSubmit,
  submitStyle,
}: FormScreenProps) {
  const styles = useThemeStyle(styleCreator);

  return (
    <KeyboardAvoidingView keyboardVerticalOffset={60} style={styles.container}>
      <ScrollView
        ref={scrollRef}
        contentContainerStyle={styles.column}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        {children}
      </ScrollView>
      <SafeAreaView edges={['bottom']} style={styles.column}>
        <ActionButton
          containerStyle={[styles.button, submitStyle]}
          disabled={!canSubmit}
          onPress={onSubmit}
          testId="submit-button"
          title={submitTitle}
          type={ActionButtonType.Danger}
        />
      </SafeAreaView>
    </KeyboardAvoidingView>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    container: { flex: 1, backgroundColor: colors.panel },
    column: {
      alignSelf: 'center',
      width: '100%',
      maxWidth: 472,
      padding: 2 * metrics.gridStep,
    },
    button: { flex: 0 },
  });
