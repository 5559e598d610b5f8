import type {Api} from 'App/api/Api';
import type {ProfileBlock} from 'App/api/records/user';
import {type Fields, toRecords} from 'App/helpers/server/coerce';
import {userActions} from 'App/store/user';
import {cancelOnSignOut, latest} from 'App/workers/bindings';
import {call, put} from 'typed-redux-saga';

const toProfileBlock = ({items, ...block}: Fields) =>
  ({...block, ...(items != null && {items: toRecords(items) ?? []})}) as ProfileBlock;

export const parseProfile = (data: unknown) => toRecords(data)?.map(toProfileBlock);

function* getProfileData(api: Api) {
  const {ok, data} = yield* call(api.getUserProfileData);
  const blocks = ok ? parseProfile(data) : undefined;
  yield* put(blocks ? userActions.profileDataSuccess(blocks) : userActions.profileDataFailure());
}

export const profilePageBindings = [
  cancelOnSignOut(latest(userActions.profileDataRequest, getProfileData)),
];
