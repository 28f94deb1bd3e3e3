import { createContext, useContext } from 'react';
import { useWindowDimensions } from 'react-native';

/** The width of the sheet around a component, where it leaves a part of the window free. */
export const SheetWidthContext = createContext(Infinity);

/** How wide a component can become: as its window, or as the sheet in which it stands. */
export const useRoomWidth = () =>
  Math.min(useWindowDimensions().width, useContext(SheetWidthContext));
