import {root} from './root';

jest.mock('App/store/actions', () => {
  const actions = jest.requireActual('App/store/actions');
  const made: {type: string}[] = [];
  return {
    ...actions,
    made,
    createActions: (makers: object) => {
      const creators = actions.createActions(makers);
      made.push(...Object.values<{type: string}>(creators));
      return creators;
    },
  };
});

// Without one nobody would ever switch off what the request has switched on.
test('each action that asks for work has a worker', () => {
  const {made} = jest.requireMock<{made: {type: string}[]}>('App/store/actions');
  const requests = made
    .map(({type}) => type)
    .filter(type => /_REQUEST$|^(GET|REQUEST)_/.test(type) && !/_(SUCCESS|FAILURE)$/.test(type));
  expect(requests.length).toBeGreaterThan(100);
  expect(requests.filter(type => !root.types.includes(type))).toEqual([]);
});
