import type { AnalyticsTemplateTab, TabChange } from '../types';

type Tabs = readonly AnalyticsTemplateTab[];

const numbered = (originalName: string, count: number) => ({
  originalName,
  count,
  name: count ? `${originalName} (${count})` : originalName,
});

function removeTab(tabs: Tabs, key: string) {
  const place = tabs.findIndex((tab) => tab.key === key);
  const removed = tabs[place];
  if (!removed) return tabs;
  const later = tabs
    .slice(place + 1)
    .map((tab) =>
      tab.name.includes(removed.originalName)
        ? { ...tab, ...numbered(tab.originalName, Math.max(tab.count - 1, 0)) }
        : tab,
    );
  return [...tabs.slice(0, place), ...later];
}

export function changeTabs(tabs: Tabs, { actionType, item }: TabChange): Tabs {
  if (actionType === 'remove') {
    return item.key ? removeTab(tabs, item.key) : tabs.filter(({ editable }) => !editable);
  }
  const count = tabs.filter(({ name }) => name.trim().includes(item.name)).length;
  const key = String((Number(tabs.at(-1)?.key) || 0) + 1);
  return [...tabs, { ...numbered(item.name, count), key, editable: item.editable }];
}
