import type { RootWith } from '@/store/slices';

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
export const hasUnsavedChoices = ({
  userProfile: { chosen, isSaving, hasSaveFailed },
}: UserProfileRoot) => Object.keys(chosen).length > 0 && !isSaving && !hasSaveFailed;

export const isProfileLoading = ({ userProfile }: UserProfileRoot) => userProfile.isloading;

export const isProfileSaving = ({ userProfile }: UserProfileRoot) => userProfile.isSaving;
