import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';

import { type OverlayId, Overlays } from '@/hub/names';
import type { OverlayName } from '@/hub/overlays';
import { mountedScreens } from '@/navigation/mountedScreens';

import { eventually } from './waits';

/** Ids that are not overlays of the app. */
const withoutOverlay: Record<Exclude<OverlayId, OverlayName>, true> = {
  [Overlays.CloseOverlay]: true,
  [Overlays.FilterMultiSheet]: true,
  [Overlays.EditCalculations]: true,
};

/** Every screen behind the sign-in and every overlay, as navigation's tables name them. */
export const openable: string[] = [
  ...mountedScreens,
  ...Object.values(Overlays).filter((id) => !(id in withoutOverlay)),
];

type Fiber = {
  child: Fiber | null;
  sibling: Fiber | null;
  stateNode: unknown;
  memoizedProps: { name?: string; renderFallback?: unknown } | null;
};

/** The visible screens and overlays, by the names of their error boundaries. */
export const findOpen = (page: Page) =>
  page.evaluate(() => {
    const names: string[] = [];
    const fibers: Fiber[] = [];
    for (const element of document.querySelectorAll('body *')) {
      for (const [key, root] of Object.entries(element)) {
        if (key.startsWith('__reactContainer$')) fibers.push(root.stateNode.current);
      }
    }
    for (let fiber = fibers.pop(); fiber; fiber = fibers.pop()) {
      const { child, sibling, memoizedProps } = fiber;
      if (memoizedProps?.name && memoizedProps.renderFallback) {
        let drawn = child;
        while (drawn && !(drawn.stateNode instanceof Element)) drawn = drawn.child;
        const element = drawn?.stateNode;
        const isInSight =
          element instanceof Element &&
          element.checkVisibility({ visibilityProperty: true }) &&
          !element.closest('[inert], [aria-hidden=true]');
        if (isInSight) names.push(memoizedProps.name);
      }
      if (sibling) fibers.push(sibling);
      if (child) fibers.push(child);
    }
    return names;
  });

/** Waits until a screen or overlay is visible. */
export const waitUntilOpen = (page: Page, name: string) =>
  eventually(async () => {
    const open = await findOpen(page);
    assert.ok(open.includes(name), `In place of ${name} there is ${open.join(', ')}`);
  });
