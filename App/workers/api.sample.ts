import {FixtureApi} from 'App/fixtures/FixtureApi';
import {patiently} from './patiently';

export const api = patiently(FixtureApi);
