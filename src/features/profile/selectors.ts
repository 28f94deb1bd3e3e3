import { dequal } from 'dequal';

import type { RootWith } from '@/store/slices';

import { toChoices, toPayload } from './choices';

export type UserProfileRoot = RootWith<'userProfile'>;

export const getUserProfile = ({ userProfile }: UserProfileRoot) => userProfile.profile;

export const getUserProfilePreferences = ({ userProfile }: UserProfileRoot) =>
  userProfile.profilePreferences;

export const getUserProfileSelectedPreferences = ({ userProfile }: UserProfileRoot) =>
  userProfile.selectedProfilePreferences;

export const getChosenPreferences = ({ userProfile }: UserProfileRoot) => userProfile.chosen;

/** True while Update cannot be pressed. */
export const getSubmitButtonStatus = ({ userProfile }: UserProfileRoot) =>
  userProfile.disableSubmitButton || userProfile.isSaving;

/** Whether leaving the form takes choices away. Those that could not be saved stay in it. */
export function hasUnsavedChoices({ userProfile }: UserProfileRoot) {
  const { profilePreferences, chosen, isSaving, hasSaveFailed } = userProfile;
  const stored = toPayload(toChoices(profilePreferences?.payload));
  const isChanged = !dequal({ ...stored, ...toPayload(chosen) }, stored);
  return isChanged && !isSaving && !hasSaveFailed;
}

export const isProfileLoading = ({ userProfile }: UserProfileRoot) => userProfile.isloading;

export const isProfileSaving = ({ userProfile }: UserProfileRoot) => userProfile.isSaving;
