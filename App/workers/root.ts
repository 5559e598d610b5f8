import {Api} from 'App/api/Api';
import {all, spawn} from 'typed-redux-saga';
import type {Binding} from './bindings';

/** Which worker answers which action, one line each. */
const bindings: Binding[] = [];

export function* root() {
  yield* all(bindings.map(binding => spawn(binding, Api)));
}
