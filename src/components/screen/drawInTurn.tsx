import { useIsFocused, useRoute } from '@react-navigation/native';
import { createContext, type PropsWithChildren, use, useState } from 'react';

/** The tabs that are drawn before they have been opened; absent where no tab has to wait. */
export const DrawnTabsContext = createContext<readonly string[] | undefined>(undefined);

function InTurn({ children }: PropsWithChildren) {
  const isFocused = useIsFocused();
  const { name } = useRoute();
  const hasTurn = use(DrawnTabsContext)?.includes(name) ?? true;
  const [wasDrawn, setWasDrawn] = useState(false);
  const isDrawn = wasDrawn || isFocused || hasTurn;
  if (isDrawn && !wasDrawn) setWasDrawn(true);

  return isDrawn ? children : null;
}

/**
 * The `layout` of a navigator that is a tab of the dashboard. Its routes exist from the start,
 * since other code opens them by their names; their screens are drawn when it is the tab's turn.
 */
export const drawInTurn = ({ children }: PropsWithChildren) => <InTurn>{children}</InTurn>;
