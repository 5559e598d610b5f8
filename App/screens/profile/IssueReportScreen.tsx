import type {AttachedFile} from 'App/api/records/file';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import {useForm} from 'App/components/forms/useForm';
import {useSaveDraftOnLeave} from 'App/components/forms/useSaveDraftOnLeave';
import {Input} from 'App/components/ui/fields/Input';
import {TouchableInputLike} from 'App/components/ui/fields/TouchableInputLike';
import {FileUploader} from 'App/components/ui/files/FileUploader';
import {Loader} from 'App/components/ui/loading/Loader';
import {ModalWithList} from 'App/components/ui/sheet/ModalWithList';
import {Constants} from 'App/config/Constants';
import {getDeviceInfoForEMail} from 'App/helpers/app/issueReport';
import {useAppStore} from 'App/helpers/hooks/store';
import {IsVisibleContext} from 'App/helpers/hooks/useIsScreenFocused';
import {toMessage} from 'App/helpers/server/errors';
import {getInstance} from 'App/navigation/navigationHandle';
import type {ScreenProps} from 'App/navigation/screen';
import {personalDataActions} from 'App/store/personalData';
import {connectionTypeSelector} from 'App/store/stuff';
import {selectUser} from 'App/store/user';
import {useContext, useEffect, useEffectEvent, useRef, useState} from 'react';

const TOPICS = ['Техническая проблема', 'Предложение по улучшению'];

/** If a signed-in user leaves before sending, the values are saved as a draft. */
const useReportForm = ({navigation}: ScreenProps<'IssueReport'>) => {
  const {dispatch, getState} = useAppStore();
  const isSent = useRef(false);
  const form = useForm({
    initial: {
      sender: selectUser(getState())?.name ?? '',
      email: selectUser(getState())?.email ?? '',
      subject: TOPICS[0] ?? '',
      message: '',
      photos: [] as AttachedFile[],
      ...getState().personalData.reportDraft,
    },
    send: (fields, reply) => {
      const state = getState();
      const device = {
        ...getDeviceInfoForEMail(state),
        connectionType: connectionTypeSelector(state),
      };
      dispatch(personalDataActions.saveReportDraft(fields));
      dispatch(
        personalDataActions.sendIssueReportRequest({
          issue: {...fields, email: fields.email.trim(), deviceInfo: JSON.stringify(device)},
          ...reply,
        }),
      );
    },
    onSuccess: () => {
      isSent.current = true;
      navigation.goBack();
    },
    failureAfterLeaving: {
      message: 'Сообщение не отправлено',
      reopen: fields => {
        dispatch(personalDataActions.saveReportDraft(fields));
        getInstance()?.push('IssueReport', {});
      },
    },
  });
  const {values, isSending} = form;
  useSaveDraftOnLeave({
    navigation,
    values,
    isSent,
    // The draft was stored when the report was sent, so don't store it again until the response
    // arrives.
    saveDraft: fields => !isSending && dispatch(personalDataActions.saveReportDraft(fields)),
  });
  return form;
};

/** The button that sends the report is in the header. */
const IssueReport = (props: ScreenProps<'IssueReport'>) => {
  const {navigation} = props;
  /** False after a lost session: the form is hidden until the same user signs in again. */
  const isFormVisible = useContext(IsVisibleContext);
  const [isChoosing, setIsChoosing] = useState(false);
  const {getField, values, errors, change, message, submit, isSending} = useReportForm(props);

  const send = useEffectEvent(submit);
  useEffect(() => {
    navigation.setParams({data: [{label: 'Отправить', onPress: () => send()}]});
  }, [navigation]);
  useEffect(() => {
    navigation.setParams({hideRightButtons: isSending || !isFormVisible});
  }, [navigation, isSending, isFormVisible]);

  return (
    <FormPage
      // The user can press the send button in the header at any scroll position, so show errors in
      // the footer, which is always visible.
      footer={message ? <FormMessage message={message} /> : undefined}
      testID="issueReportScreen"
    >
      <Input
        {...getField('sender')}
        label="Представьтесь"
        placeholder="Ваше имя"
        hint="Это не обязательно"
        maxLength={Constants.maxLengthInput}
        textContentType="name"
        testID="issueReportName"
      />
      <Input
        {...getField('email')}
        label="Ваша эл. почта"
        placeholder="anna@mail.ru"
        hint="Мы пришлём ответ на e-mail"
        maxLength={Constants.maxLengthInput}
        keyboardType="email-address"
        textContentType="emailAddress"
        testID="issueReportMail"
      />
      <TouchableInputLike
        label="Тема сообщения"
        value={values.subject}
        error={toMessage(errors.subject)}
        onPress={() => setIsChoosing(true)}
        testID="issueReportTopic"
      />
      <Input
        {...getField('message')}
        label="Ваше сообщение"
        placeholder={'Опишите проблему, с которой\nстолкнулись'}
        hint="Напишите как можно подробнее (минимум 50 символов)."
        multiline
        maxLength={Constants.maxLengthInputMessage}
        returnKeyType="default"
        testID="issueReportMessage"
      />
      <FileUploader
        title="Загрузите фото"
        hint="10 файлов, формат JPG, PNG, до 2 Mb"
        onlyPhoto
        filesFirst
        limit={10}
        maxBytes={Constants.maxBytesSizePhoto}
        photos={values.photos}
        onUpload={photos => change('photos', photos)}
        onRemove={photos => change('photos', photos)}
        error={toMessage(errors.photos)}
        testID="reviewPopupMenu"
      />
      {isSending && <Loader />}
      <ModalWithList
        visibleModal={isChoosing}
        title="Тема сообщения"
        data={TOPICS.map(topic => ({option: topic, name: topic}))}
        selected={values.subject}
        onPress={topic => () => {
          change('subject', topic);
          setIsChoosing(false);
        }}
        onPressHideModal={() => setIsChoosing(false)}
      />
    </FormPage>
  );
};

const IssueReportScreen = (props: ScreenProps<'IssueReport'>) => (
  <ProtectedForm isForGuests>
    <IssueReport {...props} />
  </ProtectedForm>
);

export default IssueReportScreen;
