import { ScrollView } from 'react-native';

import { LineItem } from '@/components/rows/LineItem';
import { tName } from '@/i18n/t';

import type { Choice } from '../conversions';

type ConversionOptionsFacetsProps = {
  choices: readonly Choice[];
  onPress: (choice: Choice) => void;
};

/** The values of one option, or the categories of its units. */
export function ConversionOptionsFacets({ choices, onPress }: ConversionOptionsFacetsProps) {
  return (
    <ScrollView>
      {choices.map((choice) => {
        const isValue = typeof choice === 'string';
        const title = isValue ? choice : choice.Category;
        return (
          <LineItem
            key={title}
            accessibilityRole="button"
            onPress={() => onPress(choice)}
            rightIcon={isValue ? undefined : 'Entypo/chevron-thin-right'}
            title={tName(title)}
          />
        );
      })}
    </ScrollView>
  );
}
