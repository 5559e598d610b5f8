import {visit} from 'App/fixtures/shop/visits';
import type {reportVisit as tell} from './externalVisit';

export const reportVisit: typeof tell = visit;
