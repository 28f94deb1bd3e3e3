import { useEffect, useState } from 'react';

import { getModelId } from '@/platform/device/device';

const DYNAMIC_ISLAND_MODELS = ['iPhone15,4', 'iPhone15,5', 'iPhone16,1', 'iPhone16,2'];

export function useHasDynamicIslandNotch(): boolean {
  const [hasIsland, setHasIsland] = useState(false);

  useEffect(() => {
    void getModelId().then((id) => setHasIsland(DYNAMIC_ISLAND_MODELS.includes(id)));
  }, []);

  return hasIsland;
}
