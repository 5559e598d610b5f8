import {visit} from 'App/fixtures/shop/visits';
import type {tellVisit as tell} from './foreignVisit';

export const tellVisit: typeof tell = visit;
