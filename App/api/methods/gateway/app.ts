import type {InstallmentInfo, ResolvedRoute, ServerEntry} from 'App/api/records/app';
import {get, post} from 'App/api/request';

export const gatewayAppMethods = {
  getRouteForLinks: (links: string[]) => post<ResolvedRoute[]>('/resolver', {links}),

  getInstallment: () => get<InstallmentInfo>('/credits/v1'),

  getTaxationSystem: () => get<{id: number; name?: string}[]>('/taxation-system-reference/v1'),

  getTestServers: () => get<{items?: ServerEntry[]}>('/server/v1'),
};
