import { Keyboard, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { TextInput } from '@/components/inputs/TextInput';
import { Text } from '@/components/text/Text';
import { AlertOptionsType } from '@/features/alerts/alertOptions';
import { getAlertOptions, getNames, getSearchName } from '@/features/alerts/selectors';
import { setAlertName, setAlertOption } from '@/features/alerts/slice';
import { t } from '@/i18n/t';
import { inputValidation } from '@/utils/inputValidation';

import { sheetStyles } from './sheetStyles';

type AlertLabelProps = { isEditable: boolean; isNews: boolean; onSubmit: () => void };

/** The label of the alert that is being edited. */
export function AlertLabel({ isEditable, isNews, onSubmit }: AlertLabelProps) {
  const dispatch = useDispatch();
  const label = useSelector(getSearchName);
  const names = useSelector(getNames);
  const { error } = useSelector(getAlertOptions);
  const texts = isNews ? 'alertsNews' : 'alerts';
  const description = t(`${texts}.description`);

  const getError = (text: string) => {
    if (!text.trim()) return description;
    if (names.includes(text.trim().toLowerCase())) return t('alerts.exist');
    return inputValidation.checkInjection(text) ? t('common.error.containRoundBrackets') : '';
  };

  const handleChange = (text: string) => {
    dispatch(setAlertName(text));
    dispatch(setAlertOption(AlertOptionsType.Error, getError(text)));
  };

  if (!isEditable) {
    return (
      <Text style={sheetStyles.label} testId="alert-label" type="header">
        {label}
      </Text>
    );
  }
  return (
    <View style={sheetStyles.field}>
      <TextInput
        accessibilityLabel={t(`${texts}.placeholder`)}
        description={description}
        error={error}
        errorAccessibilityLabel={error}
        onChangeText={handleChange}
        // The return key on the screen only puts its keyboard away.
        onSubmitEditing={() => Keyboard.isVisible() || onSubmit()}
        placeholder={t(`${texts}.placeholder`)}
        testId="alert-label"
        validationAccessibilityLabel={description}
        value={label}
      />
    </View>
  );
}
