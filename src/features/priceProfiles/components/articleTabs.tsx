import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { ContentType, LoadType } from '@/constants/contentEnums';
import { fetchBookmarks } from '@/features/bookmarks/slice';
import { BelowHeader } from '@/features/news/components/BelowHeader';
import { LiveNewsBar } from '@/features/news/components/LiveNewsBar';
import { useRTNewsScrollHandlers } from '@/features/news/useRTNewsScrollHandlers';
import { articleLists, fetchPriceProfileSubscriberNotes } from '@/features/prices/actions';
import { createPriceProfileSelectors } from '@/features/prices/selectors';

import type { ProfileTabProps } from './profileParams';
import { SymbolArticles } from './SymbolArticles';
import { useProfileInsets } from './useProfileInsets';

const contentTypes = {
  marketCommentary: [ContentType.MarketCommentary],
  portCommentary: [ContentType.PortCommentary],
};

type LiveTabProps = ProfileTabProps & { name: keyof typeof contentTypes };

/** A list to which new articles are added while it is in front. */
function LiveTab({ route, name }: LiveTabProps) {
  const { priceProfileId: id } = route.params;
  const dispatch = useDispatch();
  const { bars } = useProfileInsets();
  const { fetch, live } = articleLists[name];
  const list = useSelector(createPriceProfileSelectors(id).getItemById)[name];

  const load = (loadType: LoadType) => {
    if (name === 'marketCommentary' && loadType !== LoadType.CatchUp) dispatch(fetchBookmarks());
    dispatch(fetch({ id, loadType }));
  };
  const scrolling = useRTNewsScrollHandlers({
    unreadCount: list.unreadCount,
    actionOnScroll: live.changeUnreadCount({ id, count: 0 }),
    wsActionGenerator: (item) => live.put({ id, item }),
    isHeaderAnimated: false,
  });

  return (
    <View style={styles.fill}>
      <SymbolArticles
        id={id}
        innerRef={scrolling.list}
        name={name}
        onLoad={load}
        onScroll={scrolling.handleScroll}
      />
      <BelowHeader profileBars={bars}>
        <LiveNewsBar
          contentTypes={contentTypes[name]}
          isFocused={scrolling.isFocused}
          isScrolledFromTop={scrolling.isScrolledFromTop}
          list={list}
          onMissed={() => load(LoadType.CatchUp)}
          onScrollToTop={scrolling.handleScrollToTop}
          titlePath="priceProfile.newNewsBar"
          unreadCount={list.unreadCount}
        />
      </BelowHeader>
    </View>
  );
}

function MarketCommentaryTab({ route }: ProfileTabProps) {
  return <LiveTab name="marketCommentary" route={route} />;
}

export const Commentary = SafeAreaViewHOC(MarketCommentaryTab);

function PortCommentaryTab({ route }: ProfileTabProps) {
  return <LiveTab name="portCommentary" route={route} />;
}

export const PortCommentary = SafeAreaViewHOC(PortCommentaryTab);

function Notes({ route }: ProfileTabProps) {
  const { priceProfileId: id } = route.params;
  const dispatch = useDispatch();
  return (
    <SymbolArticles
      id={id}
      name="subscriberNotes"
      onLoad={(loadType) => {
        if (loadType !== LoadType.CatchUp) dispatch(fetchBookmarks());
        dispatch(fetchPriceProfileSubscriberNotes({ id, loadType }));
      }}
    />
  );
}

export const SubscriberNotes = SafeAreaViewHOC(Notes);

const styles = StyleSheet.create({ fill: { flex: 1 } });
