/*
 * Shows the file upload field empty, with a chosen file, and with a file plus an error. The field
 * props are shared, so the stories differ in value and error.
 */
import {UploadFile} from 'App/components/blocks/form/UploadFile';
import {Constants} from 'App/config/Constants';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'UploadFile', args: storyStyles.paddingMedium} satisfies StoryFile;

/**
 * The const assertion keeps alignItems as the literal 'flex-start'; as a plain string it would not
 * fit a style type.
 */
const field = {
  name: 'act_of_reconciliation_file',
  label: 'Загрузить скан',
  hint: '1 файл, формат PDF, JPG, PNG, до 2 Mb',
  containerStyle: {marginBottom: 40, alignItems: 'flex-start'},
} as const;
const file = {name: '3705.pdf', uri: '/3705.pdf', size: 150215, type: Constants.mimePdf};

export const Regular = () => <UploadFile {...field} />;
export const WithFileRegular = () => <UploadFile {...field} value={file} />;
/**
 * Errors are passed as an array of messages, even for one.
 */
export const WithErrorRegular = () => (
  <UploadFile {...field} value={file} error={['Необходимо прикрепить "Подписанный акт сверки".']} />
);
