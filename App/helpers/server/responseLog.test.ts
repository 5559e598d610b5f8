import type {ApiResponse} from 'App/api/ApiResponse';
import {AppConfig} from 'App/config/AppConfig';
import {recordResponseUtil} from './responseLog';

const createResponse = (fields: Partial<ApiResponse>) =>
  ({ok: true, status: 200, duration: 5, headers: {date: 'today'}, ...fields}) as ApiResponse;

beforeEach(() => {
  AppConfig.isDeveloper = true;
  AppConfig.successResponse = [];
  AppConfig.errorResponse = [];
});

test('the 50 newest responses are logged, but only for developers', () => {
  for (let id = 1; id <= 51; id += 1) {
    recordResponseUtil(createResponse({data: {id}}));
  }
  expect(AppConfig.successResponse.map(({response}) => response.id)).toEqual(
    Array.from({length: 50}, (_, index) => String(51 - index)),
  );
  AppConfig.isDeveloper = false;
  recordResponseUtil(createResponse({data: {id: 52}}));
  expect(AppConfig.successResponse[0]?.response.id).toBe('51');
});

test('the last failed response is saved, ignoring responses with the status 404', () => {
  recordResponseUtil(createResponse({ok: false, status: undefined, problem: 'TIMEOUT_ERROR'}));
  recordResponseUtil(createResponse({ok: false, status: 404, problem: 'CLIENT_ERROR'}));
  expect(AppConfig.lastErrorResponse).toMatchObject({problem: 'TIMEOUT_ERROR', response: '""'});
});

test('logged responses contain no secrets', () => {
  const secret = 'hunter2';
  recordResponseUtil(
    createResponse({
      ok: false,
      status: 500,
      problem: 'SERVER_ERROR',
      data: {
        password: secret,
        users: [{id: 7, access_token: secret}],
        api_key: {value: secret},
        bank_detail: {bik: secret},
      },
      config: {
        url: `/login-by-hash/${secret}?id=7&token=${secret}`,
        baseURL: 'https://site',
        method: 'get',
        params: {id: 7, Cookie: secret, form: {code: secret, card_number: secret}},
      },
    }),
  );
  const recorded = JSON.stringify([AppConfig.errorResponse, AppConfig.lastErrorResponse]);
  expect(recorded).not.toContain(secret);
  expect(AppConfig.errorResponse[0]).toMatchObject({
    url: 'https://site/login-by-hash/***?id=7&token=***',
    requestParams: {id: 7},
    response: {users: '[{"id":7,"access_token":"***"}]'},
  });
});
