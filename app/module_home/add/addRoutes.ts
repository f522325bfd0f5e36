import type { RouteTable } from '../../shell/Navigator';

export const addRoutes: RouteTable = {};
