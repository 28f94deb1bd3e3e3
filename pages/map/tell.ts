import type { MapPageEvent } from '@/features/maps/mapPageTypes';

import { post } from '../bridge';

export const tell = (event: MapPageEvent) => post(event);
