/** Why a sign-in failed, for callers that treat the reasons differently. */

/** The service does not accept the e-mail address and password. */
export class AuthError extends Error {}

/** The account is locked for a while after too many attempts. */
export class LockOutError extends Error {}

/** There was no connection while the user was being authenticated. */
export class NetworkError extends Error {}

/** The user's subscription does not include the app. */
export class NoAccessError extends Error {}
