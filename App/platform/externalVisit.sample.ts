import {visit} from 'App/fixtures/shop/visits';
import type {reportVisit as nativeReportVisit} from './externalVisit';

export const reportVisit: typeof nativeReportVisit = visit;
