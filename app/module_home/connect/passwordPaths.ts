/**
 * Paths of the password pages, apart from the pages themselves.
 */
export const devicePasswordPath = '/home/device/auth';
export const forgottenPasswordPath = '/home/device/auth/forgot';
