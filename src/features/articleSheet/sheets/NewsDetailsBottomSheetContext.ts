import { createContext } from 'react';
import type {
  PanGestureHandlerGestureEvent,
  PanGestureHandlerStateChangeEvent,
} from 'react-native-gesture-handler';

import type { PlaylistItem } from '@/features/audible/slice';

type BottomSheetContextValue = {
  title?: string;
  /** False until the sheet slides in. */
  isShown: boolean;
  /** The same list for the whole life of the sheet; each page adds its own entry. */
  playlist: PlaylistItem[];
  onClose: () => void;
  /** The header drags the sheet. */
  onGestureEvent: (event: PanGestureHandlerGestureEvent) => void;
  onHandlerStateChange: (event: PanGestureHandlerStateChangeEvent) => void;
};

export const NewsDetailsBottomSheetContext = createContext<BottomSheetContextValue>({
  isShown: true,
  playlist: [],
  onClose: () => {},
  onGestureEvent: () => {},
  onHandlerStateChange: () => {},
});
