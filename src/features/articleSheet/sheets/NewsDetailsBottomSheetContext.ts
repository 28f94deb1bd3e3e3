import { createContext } from 'react';
import type {
  PanGestureHandlerGestureEvent,
  PanGestureHandlerStateChangeEvent,
} from 'react-native-gesture-handler';

import type { PlaylistItem } from '@/features/audible/slice';

type BottomSheetContextValue = {
  title?: string;
  /** False while the sheet waits to come in. */
  isShown: boolean;
  /** Filled by the pages of the sheet, each with its own entry, and one list for its whole life. */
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
