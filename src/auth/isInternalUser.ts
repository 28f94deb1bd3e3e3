const internalEmailDomain = 'tavrin.example';

/** Whether the address belongs to the service operator's own staff. */
export const isInternalUser = (email: string | null | undefined) =>
  email?.split('@')[1]?.toLowerCase() === internalEmailDomain;
