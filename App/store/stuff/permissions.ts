import {Constants} from 'App/config/Constants';
import {createActions} from 'App/store/actions';
import type {StuffHandlers} from './state';

const {boxBarcode, barcode, claim} = Constants.cameraTypes;

export const permissionActions = createActions({
  checkPushPermission: () => undefined,
  checkPushPermissionSuccess: () => undefined,
  messagePermission: (typePermission: string, callback?: (result?: boolean) => void) => ({
    typePermission,
    callback,
  }),
  openCameraRequest: (typeCamera: string, onSuccess?: () => void) => ({typeCamera, onSuccess}),
  openCameraSuccess: (typeCamera: string) => ({typeCamera}),
  openCameraFailure: (isCameraAvailable: boolean, typeCamera: string) => ({
    isCameraAvailable,
    typeCamera,
  }),
});

export const permissionHandlers: StuffHandlers<typeof permissionActions> = {
  CHECK_PUSH_PERMISSION: state => ({...state, fetchingPushPermission: true}),
  CHECK_PUSH_PERMISSION_SUCCESS: state => ({...state, fetchingPushPermission: false}),
  OPEN_CAMERA_REQUEST: (state, {typeCamera}) => ({
    ...state,
    shouldOpenCamera: false,
    isBoxBarcode: typeCamera === boxBarcode,
    typeCamera: typeCamera === boxBarcode ? barcode : typeCamera,
  }),
  OPEN_CAMERA_SUCCESS: (state, {typeCamera}) => ({
    ...state,
    shouldOpenCamera: typeCamera !== claim,
    isCameraAuthorized: true,
    isCameraAvailable: true,
  }),
  OPEN_CAMERA_FAILURE: (state, {isCameraAvailable, typeCamera}) => ({
    ...state,
    shouldOpenCamera: typeCamera !== claim,
    isCameraAuthorized: false,
    isCameraAvailable,
  }),
};
