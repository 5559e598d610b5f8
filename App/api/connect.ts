/*
 * Binds functions that only describe requests to the client that sends them. The description runs
 * inside `client.send`, so an error thrown while building it also becomes a failed response.
 */
import {mapValues} from 'es-toolkit/object/mapValues';
import type {ApiClientWrapped} from './ApiClientWrapped';
import type {ApiResponse} from './ApiResponse';
import type {ApiRequest} from './request';

/**
 * `never[]` accepts functions whatever their parameters; `unknown[]` would reject those with
 * narrower ones.
 */
type MethodTable = Record<string, (...args: never[]) => ApiRequest>;

type Methods<Table extends MethodTable> = {
  [Name in keyof Table]: Table[Name] extends (...args: infer Args) => ApiRequest<infer Data>
    ? (...args: Args) => Promise<ApiResponse<Data>>
    : never;
};

/** Turns a table of request descriptions into methods that send these requests. */
export const connect = <Table extends MethodTable>(
  client: ApiClientWrapped,
  table: Table,
): Methods<Table> =>
  mapValues(
    table,
    describe =>
      (...args: never[]) =>
        client.send(() => describe(...args)),
  ) as unknown as Methods<Table>;
