/**
 * Paths of the two password pages, used as keys by passwordRoutes.
 */
export const DEVICE_PASSWORD_PATH = '/home/device/auth';
export const FORGOTTEN_PASSWORD_PATH = '/home/device/auth/forgot';
