import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

declare module '@/hub/topics' {
  interface TopicPayloads {
    /** Something else is about to open, and an open list would cover it. */
    'close-drop-downs': undefined;
  }
}

export type DropDownItem<Value = unknown> = {
  label: string;
  value: Value;
  /** False makes the entry a heading. */
  selectable?: boolean;
};

export type DropDownHandle = { close: () => void };

export type DropDownProps<Value = unknown> = {
  ref?: Ref<DropDownHandle>;
  items: readonly DropDownItem<Value>[];
  /** A later change selects the new value. */
  defaultValue?: Value;
  onSetValue?: (value: Value) => void;
  placeholder?: string;
  /** Names the field to a screen reader where the value alone does not tell what it is. */
  label?: string;
  /** Called with the open flag, and once with false when first shown. */
  viewStateChange?: (isOpen: boolean) => void;
  /** 1: a lone choice is a fixed label. 0: it stays pickable. */
  defaultSelected?: 0 | 1;
  disabled?: boolean;
  isNarrow?: boolean;
  /** A list under the header, or a full-screen one. */
  listMode?: 'FLATLIST' | 'MODAL';
  dropDownDirection?: 'TOP' | 'BOTTOM' | 'AUTO';
  itemSeparator?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  dropDownContainerStyle?: StyleProp<ViewStyle>;
};
