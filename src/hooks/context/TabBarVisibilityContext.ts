import { createContext, useContext } from 'react';

export type TabBarVisibility = {
  isTabBarVisible: boolean;
  setTabBarVisible: (isVisible: boolean) => void;
  isForceShowTabBar: boolean;
  setForcedShowTabBar: (isForced: boolean) => void;
};

export const TabBarVisibilityContext = createContext<TabBarVisibility | null>({
  isTabBarVisible: true,
  setTabBarVisible: () => {},
  isForceShowTabBar: false,
  setForcedShowTabBar: () => {},
});

export function useTabBarContext(): TabBarVisibility {
  const value = useContext(TabBarVisibilityContext);
  if (!value) throw new Error('Tab Bar context must be initialized!');
  return value;
}
