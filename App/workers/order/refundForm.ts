import type {Api} from 'App/api/Api';
import type {ApiResponse} from 'App/api/ApiResponse';
import type {ServiceEndpoint} from 'App/api/records/app';
import type {RefundForm} from 'App/api/records/refund';
import {Constants} from 'App/config/Constants';
import {toRecord, toRecords, withoutNulls} from 'App/helpers/server/coerce';
import {getFormErrors, isClientError} from 'App/helpers/server/errors';
import {toggleSelector} from 'App/store/block';
import {claimActions} from 'App/store/claim';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {
  getCounterpartyId,
  isEmptyRefund,
  type RefundOutcome,
  type RefundPage,
  refundFormActions,
  selectRefundClaimId,
  selectRefundDraft,
  selectRefundForm,
  selectRefundPage,
} from 'App/store/order/refundForm';
import type {RootState} from 'App/store/rootReducer';
import {serverUrlSelector, settingsActions} from 'App/store/settings';
import {setStepClaim} from 'App/workers/claim/draft';
import {toServerUrl} from 'App/workers/customRequests';
import {showFailure} from 'App/workers/showFailure';
import {omit} from 'es-toolkit/object/omit';
import {call, put, select} from 'typed-redux-saga';

type Request<Name extends keyof typeof refundFormActions> = ReturnType<
  (typeof refundFormActions)[Name]
>;

const toSuccess = (page: RefundPage, data: unknown) => {
  const successes = {
    counterparties: refundFormActions.counterpartiesSuccess,
    own: refundFormActions.getRefundForm,
    thirdParty: refundFormActions.getRefundFormThirdParty,
    passport: refundFormActions.scanPassportSuccess,
  };
  return successes[page](data);
};

/** Allowlist for `followUps`, which come from the server. Other actions are ignored. */
const FOLLOW_UPS: string[] = [
  refundFormActions.addValueToRefundForm.type,
  settingsActions.setRefundServiceUrl.type,
];

const REFUND_SERVICE = 'refund';
const findRefundService = (services?: readonly ServiceEndpoint[]) =>
  services?.find(({name}) => name === REFUND_SERVICE)?.base_url;

/**
 * Restores the default refund service, because the previous counterparty's form may have set its
 * own.
 */
function* resetRefundService() {
  const {serverUrl, servers, serviceList} = yield* select(({settings}: RootState) => settings);
  // Developers can select a test server, which has its own services.
  const server = servers.find(({url}) => url === serverUrl && url !== Constants.domainName);
  const defaultUrl =
    findRefundService(server?.environments) ?? findRefundService(Constants.serviceList);
  if (defaultUrl && findRefundService(serviceList) !== defaultUrl) {
    yield* put(settingsActions.setRefundServiceUrl(REFUND_SERVICE, defaultUrl));
  }
}

export function* closeRefundForm() {
  // If another refund form is still open, it keeps its refund service.
  if (!(yield* select(({order}) => order.refundOpener))) {
    yield* resetRefundService();
  }
}

/**
 * Loads a page of the refund form. Before storing it, dispatches the actions in `followUps`, which
 * the server has sent with the selected counterparty.
 */
export function* getRefundPage(
  api: Api,
  {page, uri, params, followUps = []}: Request<'refundPageRequest'>,
) {
  const address = toServerUrl(uri, yield* select(serverUrlSelector));
  const {ok, data} = yield* call(api.customGetRequest, address, params);
  if (!(yield* select(selectRefundPage, page)).pendingKey) {
    // The screen was closed in the meantime.
    return;
  }
  const blocks = toRecords(withoutNulls(toRecord(data).items ?? data));
  if (!ok || !blocks) {
    yield* put(refundFormActions.refundPageFailure(page));
    return;
  }
  if (page === 'own') {
    yield* resetRefundService();
  }
  for (const {action = '', params: fields} of followUps) {
    if (FOLLOW_UPS.includes(action)) {
      yield* put({...fields, type: action});
    }
  }
  yield* put(toSuccess(page, blocks));
}

/**
 * Returns the form in the format that the refund service expects. If the user applies for another
 * person (`applicant_counterparty_id`), the ids of the two counterparties are swapped.
 */
function* toApplication(form: RefundForm) {
  const can_save = yield* select(toggleSelector, 'RefundForm');
  // Only the form for another person has a field for the recipient's name.
  const hasRecipientField = !!(yield* select(selectRefundPage, 'thirdParty')).data;
  const {counterparty_id, applicant_counterparty_id} = form;
  const application = {
    ...(hasRecipientField ? form : omit(form, ['recipient_name'])),
    bank_detail: {...form.bank_detail, can_save},
  };
  if (!applicant_counterparty_id) {
    return application;
  }
  return {
    ...application,
    counterparty_id: applicant_counterparty_id,
    applicant_counterparty_id: counterparty_id,
  };
}

/**
 * Finishes a refund after the server has accepted the form. If the form belongs to a claim, files
 * the claim, because the money is paid only then.
 */
function* finish(api: Api, {onSuccess, onFailure}: FormCallbacks<RefundOutcome>, claimId?: number) {
  if (!claimId) {
    onSuccess?.('sent');
    return;
  }
  const fields = {claimId, step: 'createdClaim', onFailure} as const;
  const filing = claimActions.setStepClaimRequest({
    ...fields,
    onSuccess: () => onSuccess?.('filed'),
  });
  yield* call(setStepClaim, api, filing);
}

const CREATED = 201;
/** Statuses that mean that the server has checked the form and rejected it. */
const REFUSALS: (number | undefined)[] = [400, 422];
const PERHAPS_SENT = {
  error: 'Пока неизвестно, дошла ли заявка. Если отправить ещё раз, заявок может стать две',
};
const UNCONFIRMED = {error: 'Заявку нужно подтвердить кодом. Отправьте её ещё раз'};

const getRefundErrors = (response: ApiResponse, claimId?: number) => {
  // Without a claim, sending the form again could create a second application, so warn the user. A
  // claim has only one application, even if the form is sent several times.
  const isPerhapsSent = !claimId && !isClientError(response);
  return isPerhapsSent ? PERHAPS_SENT : getFormErrors(response);
};

const needsCode = (
  {status, data}: ApiResponse<{need_confirmation?: boolean}>,
  claimId?: number,
) => {
  // Status 201 means that the application is complete. For a claim, the server can also say that it
  // needs no code.
  const isClaimWithoutCode = !!claimId && data?.need_confirmation === false;
  return status !== CREATED && !isClaimWithoutCode;
};

/**
 * Sends the refund form. Then finishes the refund, or reports "code" if the user has to enter a
 * confirmation code first.
 */
export function* validateRefundForm(api: Api, reply: Request<'validateRefundFormRequest'>) {
  const claimId = yield* select(selectRefundClaimId);
  const draft = yield* select(selectRefundDraft);
  const form = draft.values;
  if ((yield* select(({order}) => order.acceptedRefund)) === form) {
    // The server has accepted this form in an earlier attempt, so don't send it again.
    yield* finish(api, reply, claimId);
    return;
  }
  const response = yield* call(api.validateRefundForm, yield* toApplication(form), claimId);
  const isRejected = REFUSALS.includes(response.status);
  if (isRejected && claimId && isEmptyRefund(form)) {
    // The server rejects an empty form, but the claim can be filed without a bank account.
    yield* finish(api, reply, claimId);
  } else if (!response.ok) {
    reply.onFailure?.(getRefundErrors(response, claimId));
  } else if (!needsCode(response, claimId)) {
    yield* put(refundFormActions.refundAccepted(form));
    yield* finish(api, reply, claimId);
  } else if ((yield* select(selectRefundDraft)).edition !== draft.edition) {
    // The form was closed, so the user can't enter the code.
    reply.onFailure?.(UNCONFIRMED);
  } else if (response.data?.id) {
    yield* put(refundFormActions.refundCodeSent({id: response.data.id}));
    reply.onSuccess?.('code');
  } else {
    // Report a failure, because no code would be accepted without the application's id.
    reply.onFailure?.(getFormErrors());
  }
}

export function* validateRefundFormPincode(
  api: Api,
  {pin, ...reply}: Request<'validateRefundFormPin'>,
) {
  const claimId = yield* select(selectRefundClaimId);
  const form = yield* select(selectRefundForm);
  const wasAccepted = (yield* select(({order}) => order.acceptedRefund)) === form;
  // Don't send the code again if the server accepted it earlier and only filing the claim failed.
  if (!wasAccepted) {
    const application = {...(yield* toApplication(form)), pin};
    const response = yield* call(api.validateRefundPinCode, application, form.id ?? 0);
    if (!response.ok) {
      reply.onFailure?.(getFormErrors(response));
      return;
    }
    yield* put(refundFormActions.refundAccepted(form));
  }
  yield* finish(api, reply, claimId);
}

export function* repeatRefundFormPin(
  api: Api,
  {onSuccess, onFailure}: Request<'repeatRefundFormPin'>,
) {
  const {id = 0} = yield* select(selectRefundForm);
  const response = yield* call(api.refundPinCodeRepeat, id);
  if (response.ok) {
    yield* put(refundFormActions.refundCodeSent());
    onSuccess?.();
  } else {
    onFailure?.(getFormErrors(response));
  }
}

export function* refundUpdatePhone(
  api: Api,
  {phone, onSuccess, onFailure}: Request<'refundUpdatePhone'>,
) {
  const {id = 0} = yield* select(selectRefundForm);
  const response = yield* call(api.refundUpdatePhone, phone, id);
  if (response.ok) {
    yield* put(refundFormActions.refundCodeSent({phone}));
    onSuccess?.();
  } else {
    onFailure?.(getFormErrors(response));
  }
}

export function* getRefundLastData(
  api: Api,
  {counterpartyId}: ReturnType<typeof refundFormActions.lastRefundDataRequest>,
) {
  const {ok, data} = yield* call(api.getRefundLastBankData, counterpartyId);
  yield* put(
    ok
      ? refundFormActions.lastRefundDataSuccess(counterpartyId, data ?? {})
      : refundFormActions.lastRefundDataFailure(),
  );
}

export function* removeRefundFormData(api: Api) {
  const counterpartyId = yield* select(getCounterpartyId);
  if (!counterpartyId) {
    return;
  }
  const response = yield* call(api.clearRefundFormData, counterpartyId);
  if (response.ok) {
    yield* put(refundFormActions.clearFormSuccess(counterpartyId));
  } else {
    yield* showFailure(response, 'Не удалось удалить реквизиты. Попробуйте ещё раз');
  }
}
