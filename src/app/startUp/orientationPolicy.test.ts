import { createOrientationPolicy } from './orientationPolicy';

type Step = [kind: 'route' | 'overlay', name: string, asked?: 'turn' | 'portrait'];

test.each<[device: string, isTablet: boolean, steps: Step[]]>([
  [
    'phone with a menu over its chart',
    false,
    [
      ['route', 'topicPage/news'],
      ['route', 'topicPage/chart', 'turn'],
      ['route', 'watchlist'],
      ['overlay', 'context-menu', 'portrait'],
      ['route', 'topicPage/news'],
      ['overlay', 'close-overlay', 'turn'],
      ['overlay', 'grid-info'],
      ['overlay', 'close-overlay'],
      ['route', '', 'portrait'],
    ],
  ],
  [
    'phone that saves a search for prices',
    false,
    [
      ['route', 'search/prices', 'turn'],
      ['overlay', 'save-search-dialog'],
      ['overlay', 'prompt-dialog', 'turn'],
      ['overlay', 'close-overlay'],
      ['route', 'search/news', 'portrait'],
      ['overlay', 'save-search-dialog', 'portrait'],
    ],
  ],
  [
    'tablet',
    true,
    [
      ['route', 'topicPage/news', 'turn'],
      ['overlay', 'context-menu', 'turn'],
    ],
  ],
])('a %s turns where it may', (_device, isTablet, steps) => {
  const asked: string[] = [];
  const policy = createOrientationPolicy(isTablet, {
    lockToPortrait: () => asked.push('portrait'),
    unlockAllOrientations: () => asked.push('turn'),
  });
  policy.start();
  expect(asked.splice(0)).toEqual([isTablet ? 'turn' : 'portrait']);

  const answers = steps.map(([kind, name]) => {
    if (kind === 'route') policy.handleRoute(name);
    else policy.handleOverlay(name);
    const [answer] = asked.splice(0);
    return answer ? [kind, name, answer] : [kind, name];
  });
  expect(answers).toEqual(steps);
});
