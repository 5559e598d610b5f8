import {deferred} from 'App/workers/deferred';
import {root} from 'App/workers/root';
import {readdirSync} from 'node:fs';

/** Every action creator, once: a slice's `…Actions` also hold those of the files in its folder. */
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

test('no two slices make the same action type', () => {
  const types = findCreators().map(({type}) => type);
  expect(types.length).toBeGreaterThan(400);
  expect(types.filter((type, index) => types.indexOf(type) !== index)).toEqual([]);
});

/** The server names them like requests, but they bring its answer: no worker is needed. */
const ANSWERS = ['GET_REFUND_FORM', 'GET_REFUND_FORM_THIRD_PARTY'];

// Without a worker nothing would ever reset the busy flag that the request's reducer sets.
test('each action that asks for work has a worker', () => {
  const requests = findCreators()
    .map(({type}) => type)
    .filter(type => /_REQUEST$|^(GET|REQUEST)_/.test(type) && !/_(SUCCESS|FAILURE)$/.test(type));
  const types = [...root.types, ...deferred.workers.types];
  expect(requests.length).toBeGreaterThan(100);
  expect(requests.filter(type => !types.includes(type))).toEqual(ANSWERS);
});
