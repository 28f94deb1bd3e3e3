import { getSignInMark, type SignInMark } from '@/store/signInMark';

import type { createLiveList } from './createLiveList';

type LiveList<Item> = ReturnType<typeof createLiveList<Item>>;

/** Keeps the list of a screen that was closed while it loaded, for whoever opens it again. */
export function createListKeeper<Item>() {
  let kept: { list: LiveList<Item>; signIn: SignInMark } | undefined;
  return {
    getList: () => (kept?.signIn.hasEnded ? undefined : kept?.list),
    setList(list?: LiveList<Item>) {
      kept = list && { list, signIn: getSignInMark() };
    },
  };
}

export type ListKeeper<Item> = ReturnType<typeof createListKeeper<Item>>;
