import type {AttachedFile} from 'App/api/records/file';
import {ClaimUpload} from 'App/components/claim/ClaimUpload';
import {useClaimItems} from 'App/components/claim/useClaimItems';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {UserForm} from 'App/components/forms/UserForm';
import {useForm} from 'App/components/forms/useForm';
import {Button} from 'App/components/ui/buttons/Button';
import {Input} from 'App/components/ui/fields/Input';
import {useUploads} from 'App/components/ui/files/useUploads';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {toMessage} from 'App/helpers/server/errors';
import type {ScreenProps} from 'App/navigation/screen';
import {claimActions} from 'App/store/claim';
import {isSameFile} from 'App/store/uploads';

type EditProps = ScreenProps<'ClaimItemEdit'>;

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
  });
  return (
    <FormPage
      testID="claimItemEditScrollView"
      footer={
        <>
          <FormMessage message={message} />
          <Button
            {...button}
            type="primaryM"
            title="Добавить комментарий"
            disabled={button.disabled || !values.text.trim()}
            testID="confirmButton"
          />
        </>
      }
    >
      <Input
        {...getField('text')}
        placeholder="Комментарий"
        multiline
        returnKeyType="default"
        testID="claimComment"
      />
    </FormPage>
  );
};

const FilesForm = ({navigation, route}: EditProps) => {
  const {claimId, claimItemId} = route.params;
  const dispatch = useAppDispatch();
  const {uploads, onRemove: takeBack} = useUploads({to: 'claimItem', id: claimItemId, claimId});
  const {values, errors, change, message, button, isSending} = useForm({
    initial: {file_path: [] as AttachedFile[]},
    send: ({file_path: photos}, reply) => {
      dispatch(claimActions.addPhotosInClaimItemRequest({claimId, claimItemId, photos, ...reply}));
    },
    onSuccess: navigation.goBack,
  });
  const {file_path: photos} = values;
  return (
    <FormPage
      testID="claimItemEditScrollView"
      footer={
        <>
          <FormMessage message={message} />
          <Button
            {...button}
            type="primaryM"
            title="Добавить файлы"
            disabled={button.disabled || !photos.length}
            testID="confirmButton"
          />
        </>
      }
    >
      <ClaimUpload
        photos={photos}
        uploads={uploads?.filter(({file}) => photos.some(photo => isSameFile(photo, file)))}
        error={toMessage(errors.file_path)}
        onUpload={files => change('file_path', files)}
        onRemove={files => {
          change('file_path', files);
          if (isSending) {
            takeBack(files);
          }
        }}
      />
    </FormPage>
  );
};

/** Adds to a claim that was sent what the buyer has forgotten. */
const ClaimItemEditScreen = (props: EditProps) => (
  <UserForm>
    {props.route.params.isComment ? <CommentForm {...props} /> : <FilesForm {...props} />}
  </UserForm>
);

export default ClaimItemEditScreen;
