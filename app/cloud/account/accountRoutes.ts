import type { RouteTable } from '../../shell/Navigator';

export const accountRoutes: RouteTable = {};
