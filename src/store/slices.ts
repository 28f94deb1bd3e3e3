import type { Reducer } from '@reduxjs/toolkit';

/**
 * What the store holds, by the names of its slices. They are also the names under which the storage
 * keeps them: if one is changed, users lose what they have stored. Every slice adds its line in its
 * own file:
 *
 *     declare module '@/store/slices' {
 *       interface Slices {
 *         trading: TradingState;
 *       }
 *     }
 *
 * A new slice is stored, too, unless `transientSlices` names it. At each start, members called
 * `error`, `conversation`, `isLoading`, `loadType` and the like are emptied, at any depth: see
 * `removeKeysTransform.ts`.
 */
export interface Slices {}

export type SliceName = keyof Slices;

/** The part of the state that a selector reads: `RootWith<'trading' | 'user'>`. */
export type RootWith<Name extends SliceName> = { [Slice in Name]: Slices[Slice] };

export type SliceReducers<Name extends SliceName> = { [Slice in Name]: Reducer<Slices[Slice]> };
