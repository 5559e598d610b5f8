import type {Api} from 'App/api/Api';
import {FixtureApi} from 'App/fixtures/FixtureApi';

export const api: Api = FixtureApi;
