import type {AttachedFile} from 'App/api/records/file';
import {ClaimUpload} from 'App/components/claim/ClaimUpload';
import {useClaimItems} from 'App/components/claim/useClaimItems';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {useForm} from 'App/components/forms/useForm';
import {Button} from 'App/components/ui/buttons/Button';
import {Input} from 'App/components/ui/fields/Input';
import {useUploads} from 'App/components/ui/files/useUploads';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {toMessage} from 'App/helpers/server/errors';
import type {ScreenProps} from 'App/navigation/screen';
import {claimActions} from 'App/store/claim';
import {isSameFile} from 'App/store/uploads';
import type {ComponentProps, PropsWithChildren} from 'react';

type EditProps = ScreenProps<'ClaimItemEdit'>;

type EditPageProps = PropsWithChildren<
  Pick<ComponentProps<typeof Button>, 'disabled' | 'isLoading' | 'onPress' | 'title'> & {
    message: string;
  }
>;

const EditPage = ({message, children, ...button}: EditPageProps) => (
  <FormPage
    testID="claimItemEditScrollView"
    footer={
      <>
        <FormMessage message={message} />
        <Button type="primaryM" {...button} testID="confirmButton" />
      </>
    }
  >
    {children}
  </FormPage>
);

/** Adds a comment to an item of a claim that was already sent. */
const CommentForm = ({navigation, route}: EditProps) => {
  const {claimId, claimItemId} = route.params;
  const dispatch = useAppDispatch();
  const item = useClaimItems(claimId).items?.find(({id}) => id === claimItemId);
  const {values, getField, message, button} = useForm({
    initial: {text: ''},
    send: ({text}, reply) => {
      dispatch(
        claimActions.addItemCommentRequest({
          claimId,
          itemId: claimItemId,
          entityType: item?.entityType ?? 'claim-item',
          comment: text.trim(),
          ...reply,
        }),
      );
    },
    onSuccess: navigation.goBack,
    failureAfterLeaving: {message: 'Комментарий не добавлен'},
  });
  return (
    <EditPage
      message={message}
      title="Добавить комментарий"
      {...button}
      disabled={button.disabled || !values.text.trim()}
    >
      <Input
        {...getField('text')}
        placeholder="Комментарий"
        multiline
        returnKeyType="default"
        testID="claimComment"
      />
    </EditPage>
  );
};

/** Adds files to an item of a claim that was already sent. */
const FilesForm = ({navigation, route}: EditProps) => {
  const {claimId, claimItemId} = route.params;
  const dispatch = useAppDispatch();
  const {uploads, onRemove: keepOnlyUploads} = useUploads({
    to: 'claimItem',
    id: claimItemId,
    claimId,
  });
  const {values, errors, change, message, button, isSending} = useForm({
    initial: {file_path: [] as AttachedFile[]},
    send: ({file_path: photos}, reply) => {
      dispatch(claimActions.addPhotosInClaimItemRequest({claimId, claimItemId, photos, ...reply}));
    },
    onSuccess: navigation.goBack,
    failureAfterLeaving: {message: 'Файлы не добавлены'},
  });
  const {file_path: photos} = values;
  return (
    <EditPage
      message={message}
      title="Добавить файлы"
      {...button}
      disabled={button.disabled || !photos.length}
    >
      <ClaimUpload
        photos={photos}
        uploads={uploads?.filter(({file}) => photos.some(photo => isSameFile(photo, file)))}
        error={toMessage(errors.file_path)}
        onUpload={files => change('file_path', files)}
        onRemove={remainingFiles => {
          change('file_path', remainingFiles);
          // While the form is being sent, its files upload. Stop or undo the upload of the removed
          // file.
          if (isSending) {
            keepOnlyUploads(remainingFiles);
          }
        }}
      />
    </EditPage>
  );
};

const ClaimItemEditScreen = (props: EditProps) => (
  <ProtectedForm>
    {props.route.params.isComment ? <CommentForm {...props} /> : <FilesForm {...props} />}
  </ProtectedForm>
);

export default ClaimItemEditScreen;
