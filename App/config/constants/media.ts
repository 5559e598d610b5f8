export const media = {
  /** Longest side of photos from the camera or for photo search, in pixels. */
  maxImageSize: 2048,
  maxBytesSizePhoto: 2 * 1024 * 1024,
  maxBytesSizeVideo: 50 * 1024 * 1024,
  oneGigabyteInBytes: 1024 ** 3,
  mimeXlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  mimePdf: 'application/pdf',
  cameraTypes: {
    boxBarcode: 'boxBarcode',
    barcode: 'barcode',
    search: 'searchItems',
    claim: 'claim',
  },
  addPhotoButtonsLabel: {
    camera: 'Сделать снимок',
    video: 'Сделать снимок/видео',
    library: 'Выбрать фото из медиатеки',
    files: 'Выбрать файл',
    cancel: 'Отмена',
  },
  /** Button indexes in the menu of photo sources. */
  imagePickerPopupActions: {
    launchCamera: 0,
    launchImageLibrary: 1,
    cancel: 2,
    withFilesCancel: 3,
  },
  permissionsText: {
    barcodeCameraUnavailable: 'Поиск по штрих коду не поддерживается на вашем устройстве.',
    barcodeCameraNotAuthorized:
      'Камера выключена. Для поиска по штрих коду необходимо включить камеру.',
    searchCameraUnavailable: 'Поиск по фото не поддерживается на вашем устройстве.',
    searchCameraNotAuthorized:
      'Нет доступа к камере. Необходимо разрешить доступ в настройках приложения.',
    permissionErrorsText:
      'Нет доступа к фото. Необходимо разрешить доступ в настройках приложения.',
  },
} as const;
