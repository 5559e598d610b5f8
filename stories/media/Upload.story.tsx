/*
 * Shows the file uploader for photos and for documents: empty, filled, with an error and with
 * uploads under way. The photo stories spread one common set of props, while the document stories
 * spell out their own texts and limits. The last story mixes both kinds of sample file and gives
 * each one an upload status.
 */
import {FileUploader} from 'App/components/ui/files/FileUploader';
import {AppConfig} from 'App/config/AppConfig';
import {Constants} from 'App/config/Constants';
import {getPicture} from 'App/fixtures/shop/pictures';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'Upload'} satisfies StoryFile;

/**
 * The limit comes from the app config while the hint is fixed text, so the two have to be kept in
 * step by hand.
 */
const photo = {
  title: 'Загрузите фото',
  hint: '10 файлов, формат JPG, PNG, GIF, до 2 Mb',
  limit: AppConfig.maxCountPhoto,
  onlyPhoto: true,
  filesFirst: true,
  onUpload: noop,
};
const docTypes = ['image/*', Constants.mimePdf];
/**
 * Adding the index keeps the ids distinct: mug gets 601964 and teapot 601965. The const assertion
 * keeps the names as literal types for getPicture.
 */
const photos = (['mug', 'teapot'] as const).map((name, index) => ({
  id: 601964 + index,
  item_comment_id: 2217294,
  created_at: '2023-03-22 12:18:05+05',
  file_path_url: getPicture(name),
}));
/**
 * Unlike the photos above, these have no id and carry a uri, name, type and size instead.
 */
const documents = [
  {uri: 'a', name: 'Заявление на возврат.pdf', type: Constants.mimePdf, size: 21569},
  {uri: 'b', name: 'Паспорт.png', type: 'image/png', size: 154058},
];

export const Regular = () => <FileUploader {...photo} />;
export const RegularWithPhotos = () => <FileUploader {...photo} photos={photos} />;
export const PhotosSecond = () => <FileUploader {...photo} filesFirst={false} />;
export const UploadFile = () => (
  <FileUploader
    title="Загрузите документ"
    hint="1 файл, формат PDF, JPG, PNG, до 2 Mb"
    docTypes={docTypes}
    limit={1}
    onUpload={noop}
  />
);
export const UploadMultipleFile = () => (
  <FileUploader
    title="Загрузите документы"
    hint="10 файлов, формат PDF, JPG, PNG, до 2 Mb"
    docTypes={docTypes}
    limit={10}
    filesFirst
    onUpload={noop}
  />
);
export const WithDocuments = () => (
  <FileUploader
    title="Загрузите документы"
    hint="10 файлов, формат PDF, JPG, PNG, до 2 Mb"
    limit={10}
    photos={documents}
    error="Не удалось загрузить: Паспорт.png"
    onUpload={noop}
  />
);

/**
 * The empty defaults cover the undefined that a checked array access may give; with two entries in
 * each list they are not used.
 */
const [first = {}, second = {}] = photos;
const [form = {}, passport = {}] = documents;
/**
 * Each entry holds the same object that OnTheirWay passes in photos, not a copy, so an upload can
 * be matched to its file by identity.
 */
const uploads = [
  {file: first, status: 'arrived'},
  {file: second, status: 'sending', progress: 0.6},
  {file: form, status: 'waiting'},
  {file: passport, status: 'failed', error: 'Файл слишком большой', isTooLarge: true},
] as const;
export const OnTheirWay = () => (
  <FileUploader {...photo} photos={[...photos, ...documents]} uploads={uploads} />
);
