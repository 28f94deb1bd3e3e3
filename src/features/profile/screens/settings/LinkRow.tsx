import { SettingsRow, type SettingsRowProps } from '@/components/rows/SettingsRow';
import { Text } from '@/components/text/Text';

/** A row of the settings that is a button with a title. */
export function LinkRow({ title, ...row }: SettingsRowProps & { title: string }) {
  return (
    <SettingsRow
      accessibilityActionsLabel="open"
      accessibilityLabel={title}
      accessibilityRole="button"
      {...row}
    >
      <Text brandColor="label" type="header">
        {title}
      </Text>
    </SettingsRow>
  );
}
