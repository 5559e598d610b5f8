import {deferred} from 'App/workers/deferred';
import {root} from 'App/workers/root';
import {readdirSync} from 'node:fs';

/**
 * All action creators of the store. Removes duplicates, because the `…Actions` of a slice also
 * include the creators from the files in its folder.
 */
const findCreators = () => {
  const files = (readdirSync(__dirname, {recursive: true}) as string[]).filter(file =>
    /^[^.]+\.ts$/.test(file),
  );
  const records = files.flatMap(file =>
    Object.entries(require(`./${file}`))
      .filter(([name]) => name.endsWith('Actions'))
      .map(([, creators]) => creators as Record<string, {type: string}>),
  );
  return [...new Set(records.flatMap(creators => Object.values(creators)))];
};

test('no two action creators have the same action type', () => {
  const types = findCreators().map(({type}) => type);
  expect(types.length).toBeGreaterThan(400);
  expect(types.filter((type, index) => types.indexOf(type) !== index)).toEqual([]);
});

/** Actions without a saga. The server names them like requests, but they carry a response. */
const RESPONSE_ACTIONS = ['GET_REFUND_FORM', 'GET_REFUND_FORM_THIRD_PARTY'];

// The reducer of a request sets a loading flag. Without a saga, nothing would reset the flag.
test('each request action has a saga', () => {
  const requests = findCreators()
    .map(({type}) => type)
    .filter(type => /_REQUEST$|^(GET|REQUEST)_/.test(type) && !/_(SUCCESS|FAILURE)$/.test(type));
  const types = [...root.types, ...deferred.workers.types];
  expect(requests.length).toBeGreaterThan(100);
  expect(requests.filter(type => !types.includes(type))).toEqual(RESPONSE_ACTIONS);
});
