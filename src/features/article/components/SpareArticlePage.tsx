import { useEffect, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import articlePage from '@/../assets/pages/article.html';
import { t } from '@/i18n/t';
import { runAfterInteractions } from '@/platform/device/appLife';
import { LocalPage } from '@/platform/pages/LocalPage';
import { isLoggedIn } from '@/store/user/selectors';

/** By then the first screen has what it needs. */
const DELAY = 2000;

/**
 * An unseen page without a text. Pages of their own origin run in a process of their own, and while
 * that is alive the next article opens four times as fast.
 */
export function SpareArticlePage() {
  const isSignedIn = useSelector(isLoggedIn);
  const [isWanted, setIsWanted] = useState(false);

  useEffect(() => {
    if (!isSignedIn) return undefined;
    let cancel = () => {};
    const timer = setTimeout(() => {
      cancel = runAfterInteractions(() => setIsWanted(true));
    }, DELAY);
    return () => {
      clearTimeout(timer);
      cancel();
    };
  }, [isSignedIn]);

  if (!isWanted || !isSignedIn) return null;
  return (
    <View aria-hidden style={styles.unseen}>
      <LocalPage source={articlePage} title={t('news.title')} />
    </View>
  );
}

// In a browser the Tab key stops at a frame however small; phones start none that is not laid out.
const styles = StyleSheet.create({
  unseen: {
    position: 'absolute',
    width: 0,
    height: 0,
    ...Platform.select({ web: { display: 'none' } }),
  },
});
