import type { Action } from '@reduxjs/toolkit';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { type Option, OptionsList } from '@/components/lists/OptionsList';
import type { MAIN_ROUTES } from '@/hub/names';
import { languageList } from '@/i18n/languageList';
import { runOnNextFrame } from '@/platform/device/appLife';
import { timeZoneList } from '@/utils/timeZoneList';

import { toTimeZoneChoice } from '../../choices';
import { dateNumberFormatList } from '../../dateNumberFormatList';
import { getUserProfileSelectedPreferences } from '../../selectors';
import {
  changeSelectedPreferencesDateNumberFormat,
  changeSelectedPreferencesLanguage,
  changeSelectedPreferencesTimeZone,
} from '../../slice';
import { BOTTOM_ROOM } from '../SettingsScroll';

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.AccountLanguageSettings]: undefined;
    [MAIN_ROUTES.AccountDateNumberFormatSettings]: undefined;
    [MAIN_ROUTES.AccountTimeZoneSettings]: undefined;
  }
}

type PickerProps<Entry> = {
  entries: readonly Entry[];
  chosen: Entry;
  choose: (entry: Entry) => Action;
};

function Picker<Entry extends Option>({ entries, chosen, choose }: PickerProps<Entry>) {
  const dispatch = useDispatch();

  return (
    <OptionsList
      contentContainerStyle={styles.list}
      onChangeItem={(entry) => {
        if (entry.label !== chosen.label) runOnNextFrame(() => dispatch(choose(entry)));
      }}
      Options={entries}
      value={chosen}
    />
  );
}

export function LanguageView() {
  return (
    <Picker
      choose={(language) => changeSelectedPreferencesLanguage({ language, disable: false })}
      chosen={useSelector(getUserProfileSelectedPreferences).language}
      entries={languageList}
    />
  );
}

export function DateNumberFormatView() {
  return (
    <Picker
      choose={(dateNumberFormat) =>
        changeSelectedPreferencesDateNumberFormat({ dateNumberFormat, disable: false })
      }
      chosen={useSelector(getUserProfileSelectedPreferences).dateNumberFormat}
      entries={dateNumberFormatList}
    />
  );
}

export function TimeZoneView() {
  return (
    <Picker
      choose={(timeZone) => changeSelectedPreferencesTimeZone({ timeZone, disable: false })}
      chosen={useSelector(getUserProfileSelectedPreferences).timeZone}
      entries={timeZoneList.map(toTimeZoneChoice)}
    />
  );
}

const styles = StyleSheet.create({ list: { paddingBottom: BOTTOM_ROOM } });
