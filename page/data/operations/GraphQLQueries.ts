// Written by tools/operations.ts from page/data/model.

export const getUsersWorkspace = `
  query GetUsersWorkspace($id: ID) {
    getUsersWorkspace(id: $id) {
      id
      username
      user_email
    }
  }
`;

/**
 * Looks a user up from an address and, despite the name, returns username and user_email along
 * with the id. The argument is called email here, while usersByEmail expects user_email, so a
 * variables object built for one query does not fit the other. The three fields sit directly under
 * data.getUserIDByEmail, with no items wrapper or paging. The variable is non-null, so a request
 * without it fails GraphQL validation before any lookup runs.
 */
export const getUserIDByEmail = `
  query GetUserIDByEmail($email: String!) {
    getUserIDByEmail(email: $email) {
      id
      username
      user_email
    }
  }
`;

/**
 * Fetches a light progress view of a workspace's documents: an id, an embedding status and a
 * completion percentage, without document content. The id passed in is required, while limit and
 * nextToken may be left out. Unlike the list queries below, the fields hang directly on
 * getDocumentsWorkspace rather than on an items array, so code written for a paged connection
 * cannot read this result unchanged.
 */
export const getDocumentsWorkspace = `
  query GetDocumentsWorkspace($id: ID!, $limit: Int, $nextToken: String) {
    getDocumentsWorkspace(id: $id, limit: $limit, nextToken: $nextToken) {
      id
      embedding_status
      completion_percentage
    }
  }
`;

/**
 * Has no selection set, which GraphQL permits only when a field yields a scalar or enum, or a list
 * of them. The value is therefore read straight from data.getTokenByAgent, with no sub-field. If
 * the schema turned this field into an object type, the query would stop validating until
 * sub-fields were listed here.
 */
export const getTokenByAgent = `
  query GetTokenByAgent($id: ID!) {
    getTokenByAgent(id: $id)
  }
`;

/**
 * Asks for one leaf value for a domain and, like getTokenByAgent, takes no sub-fields. It does not
 * return workspace records; workspacesBySSOdomain does that, and it names its argument ssoDomain
 * where this one uses domain. Use this query when the provider value alone is enough, as the other
 * one pulls in whole workspace records.
 */
export const getSSOproviderByDomain = `
  query GetSSOproviderByDomain($domain: String!) {
    getSSOproviderByDomain(domain: $domain)
  }
`;

/**
 * Reads one record by primary key, the pattern the other get queries on stored models follow. An
 * unknown id gives null in data.getAppConfig rather than an empty object, so check before reading
 * fields. The closing _version, _deleted and _lastChangedAt belong to AppSync conflict detection:
 * a later update or delete has to send back the _version last read, so dropping it from the
 * selection would leave callers with nothing to send.
 */
export const getAppConfig = `
  query GetAppConfig($id: ID!) {
    getAppConfig(id: $id) {
      id
      saveTimer
      screenResponsiveWidth
      mobileResponsiveWidth
      veryLargeScreenResponsiveWidth
      chartMaxHeight
      inactiveTimeout
      sideMenuWidth
      availableLanguages
      baseIntents
      baseEntities
      baseTopics
      supportDomain
      metadata
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Shows the paging contract used by the list queries. The limit counts records read, and the
 * filter is applied afterwards: with a limit of 100 and a filter matching 3 of the first 100
 * records, the page holds 3 items and may still carry a nextToken. A short or empty page is
 * therefore not the end. Repeat the call with the returned nextToken, keeping the same filter,
 * until the token comes back null.
 */
export const listAppConfigs = `
  query ListAppConfigs(
    $filter: ModelAppConfigFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listAppConfigs(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        saveTimer
        screenResponsiveWidth
        mobileResponsiveWidth
        veryLargeScreenResponsiveWidth
        chartMaxHeight
        inactiveTimeout
        sideMenuWidth
        availableLanguages
        baseIntents
        baseEntities
        baseTopics
        supportDomain
        metadata
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Shows the delta contract used by the sync queries. Without lastSync the server reads from the
 * base table; with it, the server can answer with the records changed since that moment. Keep
 * startedAt from the response and pass it as lastSync next time, while holding lastSync unchanged
 * as you follow nextToken inside one run. Removed records arrive with _deleted set to true and
 * must be dropped from a local copy, not stored as live ones.
 */
export const syncAppConfigs = `
  query SyncAppConfigs(
    $filter: ModelAppConfigFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncAppConfigs(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        saveTimer
        screenResponsiveWidth
        mobileResponsiveWidth
        veryLargeScreenResponsiveWidth
        chartMaxHeight
        inactiveTimeout
        sideMenuWidth
        availableLanguages
        baseIntents
        baseEntities
        baseTopics
        supportDomain
        metadata
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Loads one user together with two nested connections: the workspaces and the access-level rows.
 * Neither connection takes arguments here, so each returns its first page at the server's default
 * size, and a non-null nested nextToken means more exist; userWorkspaces and workspacesByUser let
 * the caller choose a page size. The nested workspaces carry plain fields only: trainingConfig,
 * parsingConfig, aiConsumption and the workspace's own connections need getWorkspace. isMFAEnabled
 * occurs on the user and on each workspace item as separate values.
 */
export const getUser = `
  query GetUser($id: ID!) {
    getUser(id: $id) {
      id
      owner
      username
      user_email
      user_email_verified
      user_phone_number
      timezone
      language
      isSentenceSplitEnabled
      isImplicitSelfEnabled
      replyLanguage
      theme
      user_phone_number_verified
      userInstructions
      userMemories
      isOnboarded
      userHelperPreferences
      type
      sourceCode
      referralCode
      referredBy
      image
      workspaces {
        items {
          id
          owner
          title
          visibility
          userID
          isMed
          type
          workspaceTokenID
          workspaceToken
          enableExperimentalFeatures
          utilityEndpoint
          utilityUrl
          utilityUrlStatus
          utilityUrlType
          utilityBaseModel
          utilityProvider
          codingEndpoint
          codingUrl
          codingUrlStatus
          codingUrlType
          codingBaseModel
          codingProvider
          generalPurposeEndpoint
          generalPurposeUrl
          generalPurposeUrlStatus
          generalPurposeUrlType
          generalPurposeBaseModel
          generalPurposeProvider
          qaEnpoint
          qaUrl
          qaUrlStatus
          qaUrlType
          qaBaseModel
          qaProvider
          cnEndpoint
          cnUrl
          cnUrlStatus
          cnUrlType
          cnBaseModel
          cnProvider
          gnEnpoint
          gnUrl
          gnUrlStatus
          gnUrlType
          gnBaseModel
          gnProvider
          nlpEnpoint
          nlpUrl
          nlpUrlStatus
          nlpUrlType
          nlpBaseModel
          nlpProvider
          embeddingEndpoint
          embeddingUrl
          embeddingUrlStatus
          embeddingUrlType
          embeddingBaseModel
          embeddingProvider
          chartingEndpoint
          chartingUrl
          chartingUrlStatus
          chartingUrlType
          chartingBaseModel
          chartingProvider
          imagingEndpoint
          imagingUrl
          imagingUrlStatus
          imagingUrlType
          imagingBaseModel
          imagingProvider
          reasoningEndpoint
          reasoningUrl
          reasoningUrlStatus
          reasoningUrlType
          reasoningBaseModel
          reasoningProvider
          defaultChatVisibility
          lastConsumptionNotificationDate
          activeUntil
          baseModel
          domain
          customImageRecognitionModel
          customVectorDB
          disabled
          users
          workspaceCreationDate
          workspaceModelReady
          enableDeleteFunctionInAgents
          enableUpdateFunctionInAgents
          enableCustomFunctionInAgents
          defaultChatAgent
          defaultBusinessAnalystAgent
          defaultContentCreatorAgent
          isSentimentReviewerEnabled
          isExtendedContentCreatorEnabled
          isExtendedBusinessAnalystReportEnabled
          customIndexedDBendpoint
          createdBy
          updatedBy
          federationMetadataUrl
          federationMetadataUrlStatus
          federationMetadataUrlType
          ssoType
          ssoDomain
          ssoProviderName
          isMultiLanguageEnabled
          customChartingConfig
          twilioConfig
          emailConfig
          isMFAEnabled
          advancedVectorisation
          advancedCompute
          createdAt
          updatedAt
          _version
          _deleted
          _lastChangedAt
        }
        nextToken
        startedAt
      }
      cognitoUsername
      subscribedToNewsletter
      isLead
      workspacesAccessLevel {
        items {
          id
          workspaceID
          userID
          userType
          policyID
          createdAt
          updatedAt
          _version
          _deleted
          _lastChangedAt
        }
        nextToken
        startedAt
      }
      lastViewedReleaseVersion
      isMFAEnabled
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Returns the same plain user fields as getUser, but the workspaces and workspacesAccessLevel
 * connections are cut down to nextToken and startedAt. Their items are not requested, so a missing
 * items array says nothing about how many workspaces a user has. Load the user through getUser
 * when the related rows are needed. Users removed under conflict detection can still show up with
 * _deleted set to true, so screens have to skip them.
 */
export const listUsers = `
  query ListUsers(
    $filter: ModelUserFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listUsers(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        owner
        username
        user_email
        user_email_verified
        user_phone_number
        timezone
        language
        isSentenceSplitEnabled
        isImplicitSelfEnabled
        replyLanguage
        theme
        user_phone_number_verified
        userInstructions
        userMemories
        isOnboarded
        userHelperPreferences
        type
        sourceCode
        referralCode
        referredBy
        image
        workspaces {
          nextToken
          startedAt
        }
        cognitoUsername
        subscribedToNewsletter
        isLead
        workspacesAccessLevel {
          nextToken
          startedAt
        }
        lastViewedReleaseVersion
        isMFAEnabled
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Brings a local set of users up to date, without their related rows: workspaces and
 * workspacesAccessLevel hold just nextToken and startedAt. A client that mirrors those relations
 * has to run syncWorkspaces and syncUserWorkspaceTypes as well and join the results on userID. A
 * change to a workspace is a change to another record, so do not expect it to make the user appear
 * in this delta.
 */
export const syncUsers = `
  query SyncUsers(
    $filter: ModelUserFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncUsers(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        owner
        username
        user_email
        user_email_verified
        user_phone_number
        timezone
        language
        isSentenceSplitEnabled
        isImplicitSelfEnabled
        replyLanguage
        theme
        user_phone_number_verified
        userInstructions
        userMemories
        isOnboarded
        userHelperPreferences
        type
        sourceCode
        referralCode
        referredBy
        image
        workspaces {
          nextToken
          startedAt
        }
        cognitoUsername
        subscribedToNewsletter
        isLead
        workspacesAccessLevel {
          nextToken
          startedAt
        }
        lastViewedReleaseVersion
        isMFAEnabled
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Shows the index-query pattern that the By queries share. The required key, here owner, is
 * matched for equality through a secondary index, so other owners' records are not read, unlike a
 * list query with a filter. The sort direction is ASC or DESC and follows the index order; the
 * filter then thins out what was read. No match gives an empty items array rather than null, and
 * several users may share one owner.
 */
export const usersByOwner = `
  query UsersByOwner(
    $owner: String!
    $sortDirection: ModelSortDirection
    $filter: ModelUserFilterInput
    $limit: Int
    $nextToken: String
  ) {
    usersByOwner(
      owner: $owner
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        owner
        username
        user_email
        user_email_verified
        user_phone_number
        timezone
        language
        isSentenceSplitEnabled
        isImplicitSelfEnabled
        replyLanguage
        theme
        user_phone_number_verified
        userInstructions
        userMemories
        isOnboarded
        userHelperPreferences
        type
        sourceCode
        referralCode
        referredBy
        image
        workspaces {
          nextToken
          startedAt
        }
        cognitoUsername
        subscribedToNewsletter
        isLead
        workspacesAccessLevel {
          nextToken
          startedAt
        }
        lastViewedReleaseVersion
        isMFAEnabled
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Finds users through the email index. The variable is user_email, spelled like the record field,
 * and a variables object using email would leave the required key unset. DynamoDB compares key
 * strings exactly, so a difference in letter case is a different key. The result is a page rather
 * than a single user: take items[0] only after checking that the array is not empty and that
 * _deleted is not set on the record.
 */
export const usersByEmail = `
  query UsersByEmail(
    $user_email: String!
    $sortDirection: ModelSortDirection
    $filter: ModelUserFilterInput
    $limit: Int
    $nextToken: String
  ) {
    usersByEmail(
      user_email: $user_email
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        owner
        username
        user_email
        user_email_verified
        user_phone_number
        timezone
        language
        isSentenceSplitEnabled
        isImplicitSelfEnabled
        replyLanguage
        theme
        user_phone_number_verified
        userInstructions
        userMemories
        isOnboarded
        userHelperPreferences
        type
        sourceCode
        referralCode
        referredBy
        image
        workspaces {
          nextToken
          startedAt
        }
        cognitoUsername
        subscribedToNewsletter
        isLead
        workspacesAccessLevel {
          nextToken
          startedAt
        }
        lastViewedReleaseVersion
        isMFAEnabled
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * The widest read here: one workspace with its settings objects and fourteen nested connections,
 * from agents and folders to access-level rows. The connections take no arguments, so each gives a
 * default first page; use the ByWorkspace queries to read further. Some data is selected here but
 * not in the workspace lists: customQaConfig, the qaExamples, the generation prompts and the
 * per-service aiConsumption counters. Nested rows are trimmed too: agents come without examples,
 * and cron jobs without their schedule, execution, notification and retry objects.
 */
export const getWorkspace = `
  query GetWorkspace($id: ID!) {
    getWorkspace(id: $id) {
      id
      owner
      title
      visibility
      userID
      isMed
      type
      workspaceTokenID
      workspaceToken
      enableExperimentalFeatures
      utilityEndpoint
      utilityUrl
      utilityUrlStatus
      utilityUrlType
      utilityBaseModel
      utilityProvider
      codingEndpoint
      codingUrl
      codingUrlStatus
      codingUrlType
      codingBaseModel
      codingProvider
      generalPurposeEndpoint
      generalPurposeUrl
      generalPurposeUrlStatus
      generalPurposeUrlType
      generalPurposeBaseModel
      generalPurposeProvider
      qaEnpoint
      qaUrl
      qaUrlStatus
      qaUrlType
      qaBaseModel
      qaProvider
      cnEndpoint
      cnUrl
      cnUrlStatus
      cnUrlType
      cnBaseModel
      cnProvider
      gnEnpoint
      gnUrl
      gnUrlStatus
      gnUrlType
      gnBaseModel
      gnProvider
      nlpEnpoint
      nlpUrl
      nlpUrlStatus
      nlpUrlType
      nlpBaseModel
      nlpProvider
      embeddingEndpoint
      embeddingUrl
      embeddingUrlStatus
      embeddingUrlType
      embeddingBaseModel
      embeddingProvider
      chartingEndpoint
      chartingUrl
      chartingUrlStatus
      chartingUrlType
      chartingBaseModel
      chartingProvider
      imagingEndpoint
      imagingUrl
      imagingUrlStatus
      imagingUrlType
      imagingBaseModel
      imagingProvider
      reasoningEndpoint
      reasoningUrl
      reasoningUrlStatus
      reasoningUrlType
      reasoningBaseModel
      reasoningProvider
      defaultChatVisibility
      lastConsumptionNotificationDate
      activeUntil
      baseModel
      domain
      trainingConfig {
        trainingIterations
        trainingIterationsNLP
        trainingIterationsRC
        trainingEpochsNLP
        trainingEpochsRC
        trainingEpochsGN
        maxStepsNLP
        patienceNLP
        learningRateNLP
        learningRateRC
        testSizeNLP
        testSizeRC
        batchSizeNLP
        batchSizeRC
        datasetTestSizeThresholdNLP
        datasetTestSizeThresholdRC
        learningRateGN
        testSizeGN
        batchSizeGN
        datasetTestSizeThresholdGN
        enableManagedSpotTraining
        maxRuntimeWaitTime
        maxRuntime
        includeReadComprehensionDataInTraining
        generateDockerImageForRCengine
        generateDockerImageForNLPengine
        generateDockerImageForGNengine
        emailsListForTrainingConfirmation
        maxQueueWaitTime
      }
      parsingConfig {
        questionsLimit
        answerAsNER
        answerByParagraph
        uniqueAnswer
        isSentenceSplitEnabled
        isImplicitSelfEnabled
        temperature
        maxTokens
        topP
        topK
        qaDocTopK
        frequencyPenalty
        presencePenalty
        qaTopP
        qaTopK
        qaMaxTokens
        qaTemperature
        qaFrequencyPenalty
        qaPresencePenalty
        qaReplyOutsidePassage
        qaAiKnowledge
        qaInhibitionPassage
        qaEnhancementPassage
        qaRole
        qaDefaultAnswer
        qaStopSequence
        stopSequence
        stopPrompt
        qaExamples {
          question
          answer
        }
        qaBlender
        agcEnabled
      }
      notificationConfig {
        emailsList
        emailOnTrainingCompleted
        emailOnBatchCompleted
        emailOnBatchFailed
        emailOnBatchStart
        emailOnTrainingFailed
        emailOnTrainingStart
        notifyAllUsersInWorkspace
        notifyOnThreasholdConsumption
        notificationThresholdConsumption
      }
      embeddingConfig {
        maxChunkWords
        maxOverlapSentences
        chunkingStrategy
        imageExtractionStrategy
        minImageWidth
        minImageHeight
        aspectRatioMin
        aspectRatioMax
      }
      customGenerationConfig {
        styles
        domains
        scopes
        prompts {
          type
          label
          promptLength
          promptPlaceholder
          interpolationString
        }
        hasTopicsContext
        topics
        docTopK
        topK
        blender
        mode
        aiKnowledge
        compressor
      }
      customImageRecognitionModel
      customVectorDB
      workspaceAgents {
        items {
          id
          type
          label
          description
          interpolationString
          emoji
          color
          darkColor
          icon
          largeLogo
          icoUrl
          logoBackground
          darkLogoBackground
          messageOnLaunch
          messagesOnLaunch
          rotateMessagesOnLaunch
          rotateMessagesOnLaunchInterval
          placeholderMessageOnLoading
          dynamicPlaceholderMessageOnLoading
          customGreetingInstructions
          customConclusionInstructions
          customChartingInstructions
          customSummarisationInstructions
          customImagesInstructions
          customToolingInstructions
          placeholderInputMessage
          openByDefault
          agenticCodingModel
          disclaimer
          showDocumentsReferences
          isDefault
          hasMemory
          hasImages
          promptTopKeywords
          keyWordsForKnowledgeBase
          hasTopicsContext
          hasFunctions
          advancedLanguageDetection
          allowedTopics
          staticDocs
          defaultAnswer
          noKnowledgeDefaultAnswer
          quickQuestions
          recencyImportance
          maxRecencyIncrease
          recencyTopKIncreaseFactor
          stopSequence
          enhancementPassage
          inhibitionPassage
          pertinencePassage
          goals
          qaUrl
          topK
          mode
          showCodeInExecution
          hideReasoning
          charting
          summarisation
          compressor
          docTopK
          minRetrievalScore
          timeSignificance
          hasModeration
          customModerations
          moderationMessage
          languageDetectionConfidence
          maxHistory
          maxTokens
          topicEnhancer
          maxTopics
          blender
          temperature
          version
          subject
          workspaceID
          createdBy
          updatedBy
          agentFunctions
          isGlobal
          promptBuffering
          functionContext
          plainTextOutput
          chainOfThoughts
          treeOfThoughts
          extendedOutput
          agentType
          agentsPool
          mcps
          maxPlanningSteps
          virtualDesktopInstructions
          planningInstructions
          plannerExecutionAttempts
          plannerRequiresApprovalForPlanExecution
          plannerEmailOnApprovalRequest
          plannerEmailOnFailedPlan
          plannerEmailOnCompletedPlan
          plannerAutoAgentSpawn
          plannerRetainsSpawnedAgents
          plannerPromptsAgentsProgrammatically
          plannerDeepThinking
          allowReplanning
          plannerProceedsWhenImprovementsRequired
          plannerApproverEmails
          reviewInstructions
          showReferencesToInternalDocs
          showCitations
          forceJsonOutput
          agenticRAG
          preventWidgetUsage
          allowFeedback
          generateExtendedReport
          showTimeForResponse
          showDetectedLanguage
          showRoutedModel
          isMultiLanguageEnabled
          hasMath
          hasCode
          hasComputer
          hasNER
          restrictedAccess
          restrictedAccessUsers
          splashTitle
          showSplashWhenEmpty
          llmEndpoint
          llmUrl
          llmUrlStatus
          llmUrlType
          llmBaseModel
          llmProvider
          llmTopK
          llmSeed
          forcedTheme
          adverserialProvider
          adverserialModel
          functionCallingProvider
          functionCallingModel
          visionProvider
          visionModel
          videoGenerationProvider
          videoGenerationModel
          showAgentName
          allowImagesUpload
          allowVideosUpload
          allowAudiosUpload
          allowDocsUpload
          allowImagesGeneration
          baseImageGenerationModel
          maxImagesGenerated
          advancedImageGeneration
          allowVideosGeneration
          allowAudiosGeneration
          allowIntrospection
          voiceFileKey
          allowInternetSearch
          bannedDomains
          maxUrlsForInternetSearch
          allowDeepInternetSearch
          internetSearchModes
          internetSearchLocation
          autoVoiceMode
          voiceSensitivity
          keywordsWeightInRetrieval
          customCodeExecutionEnvironments
          phoneNumberAsSender
          whatsappNumberAsSender
          emailAsSender
          communicationServices
          channelCallbackDelay
          ephemeralAgent
          parentAgentID
          parentChatID
          clonedAgentID
          clonedAgentIDIcon
          hasContentCreation
          hasEntityExtraction
          department
          metadata
          allowEmailToAgent
          allowedEmails
          agentHiringTemplate
          agentDesktopVM
          agentDesktopPortRange
          agentDesktopCredentials
          agentDesktopBrowser
          allow3dModelGeneration
          agentLongTermMemory
          isLongTermMemoryEnabled
          allowExternalAPI
          forceNewThreadOnProgrammaticRequest
          dynamicModelSelectionInstructions
          contextRelevancyRatio
          reasoningBudget
          reasoningMode
          reasoningEffort
          agentFnParams
          canvasEnabled
          advancedCompute
          reRank
          createdAt
          updatedAt
          _version
          _deleted
          _lastChangedAt
        }
        nextToken
        startedAt
      }
      workspaceCustomPrompts {
        items {
          id
          type
          scope
          style
          domain
          label
          promptLength
          promptPlaceholder
          interpolationString
          availableToAgents
          workspaceID
          createdBy
          updatedBy
          createdAt
          updatedAt
          _version
          _deleted
          _lastChangedAt
        }
        nextToken
        startedAt
      }
      customQaConfig {
        roles {
          type
          label
          description
          interpolationString
          emoji
          color
          isDefault
          hasMemory
          hasTopicsContext
          allowedTopics
          defaultAnswer
          stopSequence
          enhancementPassage
          inhibitionPassage
          pertinencePassage
          goals
          qaUrl
          topK
          mode
          charting
          summarisation
          compressor
          docTopK
          maxHistory
          maxTokens
          topicEnhancer
          maxTopics
          blender
          temperature
          version
          subject
        }
      }
      aiConsumption {
        generator {
          requests
          words
          tokens
          sentences
          apiRequests
        }
        questioner {
          requests
          words
          tokens
          sentences
          apiRequests
        }
        translator {
          requests
          words
          tokens
          sentences
          apiRequests
        }
        answerer {
          requests
          words
          tokens
          sentences
          apiRequests
        }
        parser {
          requests
          words
          tokens
          sentences
          apiRequests
        }
        tokenizer {
          requests
          words
          tokens
          sentences
          apiRequests
        }
        embedder {
          requests
          words
          tokens
          sentences
          apiRequests
        }
        detector {
          requests
          words
          tokens
          sentences
          apiRequests
        }
        chatter {
          requests
          words
          tokens
          sentences
          apiRequests
        }
        planner {
          requests
          words
          tokens
          sentences
          apiRequests
        }
        lastUpdate
        requestsLast30Minutes
        requestsLast24Hours
      }
      disabled
      folders {
        items {
          id
          owner
          name
          description
          emoji
          status
          parent
          workspaceID
          createdBy
          updatedBy
          createdAt
          updatedAt
          _version
          _deleted
          _lastChangedAt
        }
        nextToken
        startedAt
      }
      trainingLogs {
        items {
          id
          owner
          name
          description
          status
          trainingIterations
          lastActivation
          duration
          trainingMeta
          trainingConfig
          workspaceID
          type
          createdBy
          updatedBy
          createdAt
          updatedAt
          _version
          _deleted
          _lastChangedAt
        }
        nextToken
        startedAt
      }
      entities {
        items {
          id
          owner
          label
          type
          description
          emoji
          parentEntity
          backgroundColor
          workspaceID
          createdBy
          updatedBy
          createdAt
          updatedAt
          _version
          _deleted
          _lastChangedAt
        }
        nextToken
        startedAt
      }
      appLogs {
        items {
          id
          owner
          type
          filename
          event
          status
          workspaceID
          createdBy
          updatedBy
          createdAt
          updatedAt
          _version
          _deleted
          _lastChangedAt
        }
        nextToken
        startedAt
      }
      batchJobs {
        items {
          id
          owner
          name
          description
          status
          duration
          batchMeta
          batchConfig
          batchOutput
          workspaceID
          type
          createdBy
          updatedBy
          benchmarkID
          agentID
          agentVersion
          reviewerAgentID
          reviewerAgentVersion
          createdAt
          updatedAt
          _version
          _deleted
          _lastChangedAt
        }
        nextToken
        startedAt
      }
      dictionaryItems {
        items {
          id
          owner
          sourceLanguage
          targetLanguage
          sourceText
          targetText
          workspaceID
          pos
          description
          createdBy
          updatedBy
          createdAt
          updatedAt
          _version
          _deleted
          _lastChangedAt
        }
        nextToken
        startedAt
      }
      requestsLogs {
        items {
          id
          srtKey
          type
          status
          words
          tokens
          sentences
          artifactsNumber
          modelType
          outputType
          agentID
          workspaceID
          createdBy
          updatedBy
          creationTime
          isFromVelquora
          createdAt
          updatedAt
          _version
          _deleted
          _lastChangedAt
        }
        nextToken
        startedAt
      }
      communicationServices {
        items {
          id
          workspaceID
          name
          description
          channel
          provider
          senderid
          fromNumber
          tokenSecret
          isActive
          config
          createdBy
          updatedBy
          createdAt
          updatedAt
          _version
          _deleted
          _lastChangedAt
        }
        nextToken
        startedAt
      }
      sites {
        items {
          id
          name
          description
          url
          customSitemap
          workspaceID
          topics
          status
          lastValidationDate
          lastValidationRequested
          validationToken
          allowedPaths
          siteTree
          lastScraped
          skipOwnerValidation
          useProxy
          completion_percentage
          extractImages
          freeRoaming
          scrapingCycle
          imgRetrievalPrompt
          metadata
          createdBy
          updatedBy
          scapablePages
          scrapedPagesCount
          createdAt
          updatedAt
          _version
          _deleted
          _lastChangedAt
        }
        nextToken
        startedAt
      }
      cronJobs {
        items {
          id
          name
          description
          forcedPrompt
          agentID
          customPromptID
          workspaceID
          timezone
          isActive
          lastRunAt
          nextRunAt
          status
          metadata
          startDate
          endDate
          createdBy
          updatedBy
          createdAt
          updatedAt
          _version
          _deleted
          _lastChangedAt
        }
        nextToken
        startedAt
      }
      customExecutionEnvironments {
        items {
          id
          name
          description
          functionName
          availableLibraries
          ip
          workspaceID
          port
          metadata
          createdBy
          updatedBy
          createdAt
          updatedAt
          _version
          _deleted
          _lastChangedAt
        }
        nextToken
        startedAt
      }
      users
      usersAccessLevel {
        items {
          id
          workspaceID
          userID
          userType
          policyID
          createdAt
          updatedAt
          _version
          _deleted
          _lastChangedAt
        }
        nextToken
        startedAt
      }
      workspaceCreationDate
      workspaceModelReady
      enableDeleteFunctionInAgents
      enableUpdateFunctionInAgents
      enableCustomFunctionInAgents
      defaultChatAgent
      defaultBusinessAnalystAgent
      defaultContentCreatorAgent
      isSentimentReviewerEnabled
      isExtendedContentCreatorEnabled
      isExtendedBusinessAnalystReportEnabled
      customIndexedDBendpoint
      createdBy
      updatedBy
      federationMetadataUrl
      federationMetadataUrlStatus
      federationMetadataUrlType
      ssoType
      ssoDomain
      ssoProviderName
      isMultiLanguageEnabled
      customChartingConfig
      twilioConfig
      emailConfig
      isMFAEnabled
      advancedVectorisation
      advancedCompute
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Returns workspaces with their settings objects but without child rows: agents, folders, logs,
 * sites and the other connections are reduced to nextToken and startedAt. The settings are also
 * shallower than in getWorkspace: customQaConfig, parsingConfig.qaExamples and
 * customGenerationConfig.prompts are absent, and aiConsumption has just lastUpdate and the two
 * recent request counts. Do not save an object from this list back as a complete workspace,
 * because an absent field here does not mean an empty value in storage.
 */
export const listWorkspaces = `
  query ListWorkspaces(
    $filter: ModelWorkspaceFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listWorkspaces(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        owner
        title
        visibility
        userID
        isMed
        type
        workspaceTokenID
        workspaceToken
        enableExperimentalFeatures
        utilityEndpoint
        utilityUrl
        utilityUrlStatus
        utilityUrlType
        utilityBaseModel
        utilityProvider
        codingEndpoint
        codingUrl
        codingUrlStatus
        codingUrlType
        codingBaseModel
        codingProvider
        generalPurposeEndpoint
        generalPurposeUrl
        generalPurposeUrlStatus
        generalPurposeUrlType
        generalPurposeBaseModel
        generalPurposeProvider
        qaEnpoint
        qaUrl
        qaUrlStatus
        qaUrlType
        qaBaseModel
        qaProvider
        cnEndpoint
        cnUrl
        cnUrlStatus
        cnUrlType
        cnBaseModel
        cnProvider
        gnEnpoint
        gnUrl
        gnUrlStatus
        gnUrlType
        gnBaseModel
        gnProvider
        nlpEnpoint
        nlpUrl
        nlpUrlStatus
        nlpUrlType
        nlpBaseModel
        nlpProvider
        embeddingEndpoint
        embeddingUrl
        embeddingUrlStatus
        embeddingUrlType
        embeddingBaseModel
        embeddingProvider
        chartingEndpoint
        chartingUrl
        chartingUrlStatus
        chartingUrlType
        chartingBaseModel
        chartingProvider
        imagingEndpoint
        imagingUrl
        imagingUrlStatus
        imagingUrlType
        imagingBaseModel
        imagingProvider
        reasoningEndpoint
        reasoningUrl
        reasoningUrlStatus
        reasoningUrlType
        reasoningBaseModel
        reasoningProvider
        defaultChatVisibility
        lastConsumptionNotificationDate
        activeUntil
        baseModel
        domain
        trainingConfig {
          trainingIterations
          trainingIterationsNLP
          trainingIterationsRC
          trainingEpochsNLP
          trainingEpochsRC
          trainingEpochsGN
          maxStepsNLP
          patienceNLP
          learningRateNLP
          learningRateRC
          testSizeNLP
          testSizeRC
          batchSizeNLP
          batchSizeRC
          datasetTestSizeThresholdNLP
          datasetTestSizeThresholdRC
          learningRateGN
          testSizeGN
          batchSizeGN
          datasetTestSizeThresholdGN
          enableManagedSpotTraining
          maxRuntimeWaitTime
          maxRuntime
          includeReadComprehensionDataInTraining
          generateDockerImageForRCengine
          generateDockerImageForNLPengine
          generateDockerImageForGNengine
          emailsListForTrainingConfirmation
          maxQueueWaitTime
        }
        parsingConfig {
          questionsLimit
          answerAsNER
          answerByParagraph
          uniqueAnswer
          isSentenceSplitEnabled
          isImplicitSelfEnabled
          temperature
          maxTokens
          topP
          topK
          qaDocTopK
          frequencyPenalty
          presencePenalty
          qaTopP
          qaTopK
          qaMaxTokens
          qaTemperature
          qaFrequencyPenalty
          qaPresencePenalty
          qaReplyOutsidePassage
          qaAiKnowledge
          qaInhibitionPassage
          qaEnhancementPassage
          qaRole
          qaDefaultAnswer
          qaStopSequence
          stopSequence
          stopPrompt
          qaBlender
          agcEnabled
        }
        notificationConfig {
          emailsList
          emailOnTrainingCompleted
          emailOnBatchCompleted
          emailOnBatchFailed
          emailOnBatchStart
          emailOnTrainingFailed
          emailOnTrainingStart
          notifyAllUsersInWorkspace
          notifyOnThreasholdConsumption
          notificationThresholdConsumption
        }
        embeddingConfig {
          maxChunkWords
          maxOverlapSentences
          chunkingStrategy
          imageExtractionStrategy
          minImageWidth
          minImageHeight
          aspectRatioMin
          aspectRatioMax
        }
        customGenerationConfig {
          styles
          domains
          scopes
          hasTopicsContext
          topics
          docTopK
          topK
          blender
          mode
          aiKnowledge
          compressor
        }
        customImageRecognitionModel
        customVectorDB
        workspaceAgents {
          nextToken
          startedAt
        }
        workspaceCustomPrompts {
          nextToken
          startedAt
        }
        aiConsumption {
          lastUpdate
          requestsLast30Minutes
          requestsLast24Hours
        }
        disabled
        folders {
          nextToken
          startedAt
        }
        trainingLogs {
          nextToken
          startedAt
        }
        entities {
          nextToken
          startedAt
        }
        appLogs {
          nextToken
          startedAt
        }
        batchJobs {
          nextToken
          startedAt
        }
        dictionaryItems {
          nextToken
          startedAt
        }
        requestsLogs {
          nextToken
          startedAt
        }
        communicationServices {
          nextToken
          startedAt
        }
        sites {
          nextToken
          startedAt
        }
        cronJobs {
          nextToken
          startedAt
        }
        customExecutionEnvironments {
          nextToken
          startedAt
        }
        users
        usersAccessLevel {
          nextToken
          startedAt
        }
        workspaceCreationDate
        workspaceModelReady
        enableDeleteFunctionInAgents
        enableUpdateFunctionInAgents
        enableCustomFunctionInAgents
        defaultChatAgent
        defaultBusinessAnalystAgent
        defaultContentCreatorAgent
        isSentimentReviewerEnabled
        isExtendedContentCreatorEnabled
        isExtendedBusinessAnalystReportEnabled
        customIndexedDBendpoint
        createdBy
        updatedBy
        federationMetadataUrl
        federationMetadataUrlStatus
        federationMetadataUrlType
        ssoType
        ssoDomain
        ssoProviderName
        isMultiLanguageEnabled
        customChartingConfig
        twilioConfig
        emailConfig
        isMFAEnabled
        advancedVectorisation
        advancedCompute
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Takes the delta arguments and selects workspaces in the reduced shape of listWorkspaces. A
 * mirror filled from it lacks the generation prompts, the question-and-answer examples and the
 * per-service consumption counters, which have to be read with getWorkspace. The child models have
 * sync queries of their own, so a new folder or agent is picked up through syncFolders or
 * syncAgents and not through the workspace record.
 */
export const syncWorkspaces = `
  query SyncWorkspaces(
    $filter: ModelWorkspaceFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncWorkspaces(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        owner
        title
        visibility
        userID
        isMed
        type
        workspaceTokenID
        workspaceToken
        enableExperimentalFeatures
        utilityEndpoint
        utilityUrl
        utilityUrlStatus
        utilityUrlType
        utilityBaseModel
        utilityProvider
        codingEndpoint
        codingUrl
        codingUrlStatus
        codingUrlType
        codingBaseModel
        codingProvider
        generalPurposeEndpoint
        generalPurposeUrl
        generalPurposeUrlStatus
        generalPurposeUrlType
        generalPurposeBaseModel
        generalPurposeProvider
        qaEnpoint
        qaUrl
        qaUrlStatus
        qaUrlType
        qaBaseModel
        qaProvider
        cnEndpoint
        cnUrl
        cnUrlStatus
        cnUrlType
        cnBaseModel
        cnProvider
        gnEnpoint
        gnUrl
        gnUrlStatus
        gnUrlType
        gnBaseModel
        gnProvider
        nlpEnpoint
        nlpUrl
        nlpUrlStatus
        nlpUrlType
        nlpBaseModel
        nlpProvider
        embeddingEndpoint
        embeddingUrl
        embeddingUrlStatus
        embeddingUrlType
        embeddingBaseModel
        embeddingProvider
        chartingEndpoint
        chartingUrl
        chartingUrlStatus
        chartingUrlType
        chartingBaseModel
        chartingProvider
        imagingEndpoint
        imagingUrl
        imagingUrlStatus
        imagingUrlType
        imagingBaseModel
        imagingProvider
        reasoningEndpoint
        reasoningUrl
        reasoningUrlStatus
        reasoningUrlType
        reasoningBaseModel
        reasoningProvider
        defaultChatVisibility
        lastConsumptionNotificationDate
        activeUntil
        baseModel
        domain
        trainingConfig {
          trainingIterations
          trainingIterationsNLP
          trainingIterationsRC
          trainingEpochsNLP
          trainingEpochsRC
          trainingEpochsGN
          maxStepsNLP
          patienceNLP
          learningRateNLP
          learningRateRC
          testSizeNLP
          testSizeRC
          batchSizeNLP
          batchSizeRC
          datasetTestSizeThresholdNLP
          datasetTestSizeThresholdRC
          learningRateGN
          testSizeGN
          batchSizeGN
          datasetTestSizeThresholdGN
          enableManagedSpotTraining
          maxRuntimeWaitTime
          maxRuntime
          includeReadComprehensionDataInTraining
          generateDockerImageForRCengine
          generateDockerImageForNLPengine
          generateDockerImageForGNengine
          emailsListForTrainingConfirmation
          maxQueueWaitTime
        }
        parsingConfig {
          questionsLimit
          answerAsNER
          answerByParagraph
          uniqueAnswer
          isSentenceSplitEnabled
          isImplicitSelfEnabled
          temperature
          maxTokens
          topP
          topK
          qaDocTopK
          frequencyPenalty
          presencePenalty
          qaTopP
          qaTopK
          qaMaxTokens
          qaTemperature
          qaFrequencyPenalty
          qaPresencePenalty
          qaReplyOutsidePassage
          qaAiKnowledge
          qaInhibitionPassage
          qaEnhancementPassage
          qaRole
          qaDefaultAnswer
          qaStopSequence
          stopSequence
          stopPrompt
          qaBlender
          agcEnabled
        }
        notificationConfig {
          emailsList
          emailOnTrainingCompleted
          emailOnBatchCompleted
          emailOnBatchFailed
          emailOnBatchStart
          emailOnTrainingFailed
          emailOnTrainingStart
          notifyAllUsersInWorkspace
          notifyOnThreasholdConsumption
          notificationThresholdConsumption
        }
        embeddingConfig {
          maxChunkWords
          maxOverlapSentences
          chunkingStrategy
          imageExtractionStrategy
          minImageWidth
          minImageHeight
          aspectRatioMin
          aspectRatioMax
        }
        customGenerationConfig {
          styles
          domains
          scopes
          hasTopicsContext
          topics
          docTopK
          topK
          blender
          mode
          aiKnowledge
          compressor
        }
        customImageRecognitionModel
        customVectorDB
        workspaceAgents {
          nextToken
          startedAt
        }
        workspaceCustomPrompts {
          nextToken
          startedAt
        }
        aiConsumption {
          lastUpdate
          requestsLast30Minutes
          requestsLast24Hours
        }
        disabled
        folders {
          nextToken
          startedAt
        }
        trainingLogs {
          nextToken
          startedAt
        }
        entities {
          nextToken
          startedAt
        }
        appLogs {
          nextToken
          startedAt
        }
        batchJobs {
          nextToken
          startedAt
        }
        dictionaryItems {
          nextToken
          startedAt
        }
        requestsLogs {
          nextToken
          startedAt
        }
        communicationServices {
          nextToken
          startedAt
        }
        sites {
          nextToken
          startedAt
        }
        cronJobs {
          nextToken
          startedAt
        }
        customExecutionEnvironments {
          nextToken
          startedAt
        }
        users
        usersAccessLevel {
          nextToken
          startedAt
        }
        workspaceCreationDate
        workspaceModelReady
        enableDeleteFunctionInAgents
        enableUpdateFunctionInAgents
        enableCustomFunctionInAgents
        defaultChatAgent
        defaultBusinessAnalystAgent
        defaultContentCreatorAgent
        isSentimentReviewerEnabled
        isExtendedContentCreatorEnabled
        isExtendedBusinessAnalystReportEnabled
        customIndexedDBendpoint
        createdBy
        updatedBy
        federationMetadataUrl
        federationMetadataUrlStatus
        federationMetadataUrlType
        ssoType
        ssoDomain
        ssoProviderName
        isMultiLanguageEnabled
        customChartingConfig
        twilioConfig
        emailConfig
        isMFAEnabled
        advancedVectorisation
        advancedCompute
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * The schema field starts with a capital, so the rows are at data.UserWorkspaces.items although
 * the constant is userWorkspaces; reading data.userWorkspaces gives undefined. It matches the
 * userID stored on the workspace record itself. That differs from workspacesByUser, which matches
 * access-level rows and can therefore report workspaces whose own userID is somebody else's.
 * Choose according to which of the two relations is meant.
 */
export const userWorkspaces = `
  query UserWorkspaces(
    $userID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelWorkspaceFilterInput
    $limit: Int
    $nextToken: String
  ) {
    UserWorkspaces(
      userID: $userID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        owner
        title
        visibility
        userID
        isMed
        type
        workspaceTokenID
        workspaceToken
        enableExperimentalFeatures
        utilityEndpoint
        utilityUrl
        utilityUrlStatus
        utilityUrlType
        utilityBaseModel
        utilityProvider
        codingEndpoint
        codingUrl
        codingUrlStatus
        codingUrlType
        codingBaseModel
        codingProvider
        generalPurposeEndpoint
        generalPurposeUrl
        generalPurposeUrlStatus
        generalPurposeUrlType
        generalPurposeBaseModel
        generalPurposeProvider
        qaEnpoint
        qaUrl
        qaUrlStatus
        qaUrlType
        qaBaseModel
        qaProvider
        cnEndpoint
        cnUrl
        cnUrlStatus
        cnUrlType
        cnBaseModel
        cnProvider
        gnEnpoint
        gnUrl
        gnUrlStatus
        gnUrlType
        gnBaseModel
        gnProvider
        nlpEnpoint
        nlpUrl
        nlpUrlStatus
        nlpUrlType
        nlpBaseModel
        nlpProvider
        embeddingEndpoint
        embeddingUrl
        embeddingUrlStatus
        embeddingUrlType
        embeddingBaseModel
        embeddingProvider
        chartingEndpoint
        chartingUrl
        chartingUrlStatus
        chartingUrlType
        chartingBaseModel
        chartingProvider
        imagingEndpoint
        imagingUrl
        imagingUrlStatus
        imagingUrlType
        imagingBaseModel
        imagingProvider
        reasoningEndpoint
        reasoningUrl
        reasoningUrlStatus
        reasoningUrlType
        reasoningBaseModel
        reasoningProvider
        defaultChatVisibility
        lastConsumptionNotificationDate
        activeUntil
        baseModel
        domain
        trainingConfig {
          trainingIterations
          trainingIterationsNLP
          trainingIterationsRC
          trainingEpochsNLP
          trainingEpochsRC
          trainingEpochsGN
          maxStepsNLP
          patienceNLP
          learningRateNLP
          learningRateRC
          testSizeNLP
          testSizeRC
          batchSizeNLP
          batchSizeRC
          datasetTestSizeThresholdNLP
          datasetTestSizeThresholdRC
          learningRateGN
          testSizeGN
          batchSizeGN
          datasetTestSizeThresholdGN
          enableManagedSpotTraining
          maxRuntimeWaitTime
          maxRuntime
          includeReadComprehensionDataInTraining
          generateDockerImageForRCengine
          generateDockerImageForNLPengine
          generateDockerImageForGNengine
          emailsListForTrainingConfirmation
          maxQueueWaitTime
        }
        parsingConfig {
          questionsLimit
          answerAsNER
          answerByParagraph
          uniqueAnswer
          isSentenceSplitEnabled
          isImplicitSelfEnabled
          temperature
          maxTokens
          topP
          topK
          qaDocTopK
          frequencyPenalty
          presencePenalty
          qaTopP
          qaTopK
          qaMaxTokens
          qaTemperature
          qaFrequencyPenalty
          qaPresencePenalty
          qaReplyOutsidePassage
          qaAiKnowledge
          qaInhibitionPassage
          qaEnhancementPassage
          qaRole
          qaDefaultAnswer
          qaStopSequence
          stopSequence
          stopPrompt
          qaBlender
          agcEnabled
        }
        notificationConfig {
          emailsList
          emailOnTrainingCompleted
          emailOnBatchCompleted
          emailOnBatchFailed
          emailOnBatchStart
          emailOnTrainingFailed
          emailOnTrainingStart
          notifyAllUsersInWorkspace
          notifyOnThreasholdConsumption
          notificationThresholdConsumption
        }
        embeddingConfig {
          maxChunkWords
          maxOverlapSentences
          chunkingStrategy
          imageExtractionStrategy
          minImageWidth
          minImageHeight
          aspectRatioMin
          aspectRatioMax
        }
        customGenerationConfig {
          styles
          domains
          scopes
          hasTopicsContext
          topics
          docTopK
          topK
          blender
          mode
          aiKnowledge
          compressor
        }
        customImageRecognitionModel
        customVectorDB
        workspaceAgents {
          nextToken
          startedAt
        }
        workspaceCustomPrompts {
          nextToken
          startedAt
        }
        aiConsumption {
          lastUpdate
          requestsLast30Minutes
          requestsLast24Hours
        }
        disabled
        folders {
          nextToken
          startedAt
        }
        trainingLogs {
          nextToken
          startedAt
        }
        entities {
          nextToken
          startedAt
        }
        appLogs {
          nextToken
          startedAt
        }
        batchJobs {
          nextToken
          startedAt
        }
        dictionaryItems {
          nextToken
          startedAt
        }
        requestsLogs {
          nextToken
          startedAt
        }
        communicationServices {
          nextToken
          startedAt
        }
        sites {
          nextToken
          startedAt
        }
        cronJobs {
          nextToken
          startedAt
        }
        customExecutionEnvironments {
          nextToken
          startedAt
        }
        users
        usersAccessLevel {
          nextToken
          startedAt
        }
        workspaceCreationDate
        workspaceModelReady
        enableDeleteFunctionInAgents
        enableUpdateFunctionInAgents
        enableCustomFunctionInAgents
        defaultChatAgent
        defaultBusinessAnalystAgent
        defaultContentCreatorAgent
        isSentimentReviewerEnabled
        isExtendedContentCreatorEnabled
        isExtendedBusinessAnalystReportEnabled
        customIndexedDBendpoint
        createdBy
        updatedBy
        federationMetadataUrl
        federationMetadataUrlStatus
        federationMetadataUrlType
        ssoType
        ssoDomain
        ssoProviderName
        isMultiLanguageEnabled
        customChartingConfig
        twilioConfig
        emailConfig
        isMFAEnabled
        advancedVectorisation
        advancedCompute
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Looks workspaces up by the exact workspaceToken string. The key is a String and not an ID, and
 * it is a different field from workspaceTokenID, which is selected as well but cannot be used as
 * the key here. The answer is a page, so callers expecting one workspace must handle no items and
 * more than one. The rows have the reduced list shape, so follow up with getWorkspace using the
 * returned id when child rows are needed.
 */
export const workspacesByToken = `
  query WorkspacesByToken(
    $workspaceToken: String!
    $sortDirection: ModelSortDirection
    $filter: ModelWorkspaceFilterInput
    $limit: Int
    $nextToken: String
  ) {
    workspacesByToken(
      workspaceToken: $workspaceToken
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        owner
        title
        visibility
        userID
        isMed
        type
        workspaceTokenID
        workspaceToken
        enableExperimentalFeatures
        utilityEndpoint
        utilityUrl
        utilityUrlStatus
        utilityUrlType
        utilityBaseModel
        utilityProvider
        codingEndpoint
        codingUrl
        codingUrlStatus
        codingUrlType
        codingBaseModel
        codingProvider
        generalPurposeEndpoint
        generalPurposeUrl
        generalPurposeUrlStatus
        generalPurposeUrlType
        generalPurposeBaseModel
        generalPurposeProvider
        qaEnpoint
        qaUrl
        qaUrlStatus
        qaUrlType
        qaBaseModel
        qaProvider
        cnEndpoint
        cnUrl
        cnUrlStatus
        cnUrlType
        cnBaseModel
        cnProvider
        gnEnpoint
        gnUrl
        gnUrlStatus
        gnUrlType
        gnBaseModel
        gnProvider
        nlpEnpoint
        nlpUrl
        nlpUrlStatus
        nlpUrlType
        nlpBaseModel
        nlpProvider
        embeddingEndpoint
        embeddingUrl
        embeddingUrlStatus
        embeddingUrlType
        embeddingBaseModel
        embeddingProvider
        chartingEndpoint
        chartingUrl
        chartingUrlStatus
        chartingUrlType
        chartingBaseModel
        chartingProvider
        imagingEndpoint
        imagingUrl
        imagingUrlStatus
        imagingUrlType
        imagingBaseModel
        imagingProvider
        reasoningEndpoint
        reasoningUrl
        reasoningUrlStatus
        reasoningUrlType
        reasoningBaseModel
        reasoningProvider
        defaultChatVisibility
        lastConsumptionNotificationDate
        activeUntil
        baseModel
        domain
        trainingConfig {
          trainingIterations
          trainingIterationsNLP
          trainingIterationsRC
          trainingEpochsNLP
          trainingEpochsRC
          trainingEpochsGN
          maxStepsNLP
          patienceNLP
          learningRateNLP
          learningRateRC
          testSizeNLP
          testSizeRC
          batchSizeNLP
          batchSizeRC
          datasetTestSizeThresholdNLP
          datasetTestSizeThresholdRC
          learningRateGN
          testSizeGN
          batchSizeGN
          datasetTestSizeThresholdGN
          enableManagedSpotTraining
          maxRuntimeWaitTime
          maxRuntime
          includeReadComprehensionDataInTraining
          generateDockerImageForRCengine
          generateDockerImageForNLPengine
          generateDockerImageForGNengine
          emailsListForTrainingConfirmation
          maxQueueWaitTime
        }
        parsingConfig {
          questionsLimit
          answerAsNER
          answerByParagraph
          uniqueAnswer
          isSentenceSplitEnabled
          isImplicitSelfEnabled
          temperature
          maxTokens
          topP
          topK
          qaDocTopK
          frequencyPenalty
          presencePenalty
          qaTopP
          qaTopK
          qaMaxTokens
          qaTemperature
          qaFrequencyPenalty
          qaPresencePenalty
          qaReplyOutsidePassage
          qaAiKnowledge
          qaInhibitionPassage
          qaEnhancementPassage
          qaRole
          qaDefaultAnswer
          qaStopSequence
          stopSequence
          stopPrompt
          qaBlender
          agcEnabled
        }
        notificationConfig {
          emailsList
          emailOnTrainingCompleted
          emailOnBatchCompleted
          emailOnBatchFailed
          emailOnBatchStart
          emailOnTrainingFailed
          emailOnTrainingStart
          notifyAllUsersInWorkspace
          notifyOnThreasholdConsumption
          notificationThresholdConsumption
        }
        embeddingConfig {
          maxChunkWords
          maxOverlapSentences
          chunkingStrategy
          imageExtractionStrategy
          minImageWidth
          minImageHeight
          aspectRatioMin
          aspectRatioMax
        }
        customGenerationConfig {
          styles
          domains
          scopes
          hasTopicsContext
          topics
          docTopK
          topK
          blender
          mode
          aiKnowledge
          compressor
        }
        customImageRecognitionModel
        customVectorDB
        workspaceAgents {
          nextToken
          startedAt
        }
        workspaceCustomPrompts {
          nextToken
          startedAt
        }
        aiConsumption {
          lastUpdate
          requestsLast30Minutes
          requestsLast24Hours
        }
        disabled
        folders {
          nextToken
          startedAt
        }
        trainingLogs {
          nextToken
          startedAt
        }
        entities {
          nextToken
          startedAt
        }
        appLogs {
          nextToken
          startedAt
        }
        batchJobs {
          nextToken
          startedAt
        }
        dictionaryItems {
          nextToken
          startedAt
        }
        requestsLogs {
          nextToken
          startedAt
        }
        communicationServices {
          nextToken
          startedAt
        }
        sites {
          nextToken
          startedAt
        }
        cronJobs {
          nextToken
          startedAt
        }
        customExecutionEnvironments {
          nextToken
          startedAt
        }
        users
        usersAccessLevel {
          nextToken
          startedAt
        }
        workspaceCreationDate
        workspaceModelReady
        enableDeleteFunctionInAgents
        enableUpdateFunctionInAgents
        enableCustomFunctionInAgents
        defaultChatAgent
        defaultBusinessAnalystAgent
        defaultContentCreatorAgent
        isSentimentReviewerEnabled
        isExtendedContentCreatorEnabled
        isExtendedBusinessAnalystReportEnabled
        customIndexedDBendpoint
        createdBy
        updatedBy
        federationMetadataUrl
        federationMetadataUrlStatus
        federationMetadataUrlType
        ssoType
        ssoDomain
        ssoProviderName
        isMultiLanguageEnabled
        customChartingConfig
        twilioConfig
        emailConfig
        isMFAEnabled
        advancedVectorisation
        advancedCompute
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Finds the workspaces whose ssoDomain equals the given string. That is a separate field from
 * domain, which also appears in the selection, so a value stored only in domain does not match.
 * Several workspaces can share one SSO domain, hence the page of items and the optional filter.
 * The federation and SSO provider fields are in the selection, so no second read is needed for
 * those.
 */
export const workspacesBySSOdomain = `
  query WorkspacesBySSOdomain(
    $ssoDomain: String!
    $sortDirection: ModelSortDirection
    $filter: ModelWorkspaceFilterInput
    $limit: Int
    $nextToken: String
  ) {
    workspacesBySSOdomain(
      ssoDomain: $ssoDomain
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        owner
        title
        visibility
        userID
        isMed
        type
        workspaceTokenID
        workspaceToken
        enableExperimentalFeatures
        utilityEndpoint
        utilityUrl
        utilityUrlStatus
        utilityUrlType
        utilityBaseModel
        utilityProvider
        codingEndpoint
        codingUrl
        codingUrlStatus
        codingUrlType
        codingBaseModel
        codingProvider
        generalPurposeEndpoint
        generalPurposeUrl
        generalPurposeUrlStatus
        generalPurposeUrlType
        generalPurposeBaseModel
        generalPurposeProvider
        qaEnpoint
        qaUrl
        qaUrlStatus
        qaUrlType
        qaBaseModel
        qaProvider
        cnEndpoint
        cnUrl
        cnUrlStatus
        cnUrlType
        cnBaseModel
        cnProvider
        gnEnpoint
        gnUrl
        gnUrlStatus
        gnUrlType
        gnBaseModel
        gnProvider
        nlpEnpoint
        nlpUrl
        nlpUrlStatus
        nlpUrlType
        nlpBaseModel
        nlpProvider
        embeddingEndpoint
        embeddingUrl
        embeddingUrlStatus
        embeddingUrlType
        embeddingBaseModel
        embeddingProvider
        chartingEndpoint
        chartingUrl
        chartingUrlStatus
        chartingUrlType
        chartingBaseModel
        chartingProvider
        imagingEndpoint
        imagingUrl
        imagingUrlStatus
        imagingUrlType
        imagingBaseModel
        imagingProvider
        reasoningEndpoint
        reasoningUrl
        reasoningUrlStatus
        reasoningUrlType
        reasoningBaseModel
        reasoningProvider
        defaultChatVisibility
        lastConsumptionNotificationDate
        activeUntil
        baseModel
        domain
        trainingConfig {
          trainingIterations
          trainingIterationsNLP
          trainingIterationsRC
          trainingEpochsNLP
          trainingEpochsRC
          trainingEpochsGN
          maxStepsNLP
          patienceNLP
          learningRateNLP
          learningRateRC
          testSizeNLP
          testSizeRC
          batchSizeNLP
          batchSizeRC
          datasetTestSizeThresholdNLP
          datasetTestSizeThresholdRC
          learningRateGN
          testSizeGN
          batchSizeGN
          datasetTestSizeThresholdGN
          enableManagedSpotTraining
          maxRuntimeWaitTime
          maxRuntime
          includeReadComprehensionDataInTraining
          generateDockerImageForRCengine
          generateDockerImageForNLPengine
          generateDockerImageForGNengine
          emailsListForTrainingConfirmation
          maxQueueWaitTime
        }
        parsingConfig {
          questionsLimit
          answerAsNER
          answerByParagraph
          uniqueAnswer
          isSentenceSplitEnabled
          isImplicitSelfEnabled
          temperature
          maxTokens
          topP
          topK
          qaDocTopK
          frequencyPenalty
          presencePenalty
          qaTopP
          qaTopK
          qaMaxTokens
          qaTemperature
          qaFrequencyPenalty
          qaPresencePenalty
          qaReplyOutsidePassage
          qaAiKnowledge
          qaInhibitionPassage
          qaEnhancementPassage
          qaRole
          qaDefaultAnswer
          qaStopSequence
          stopSequence
          stopPrompt
          qaBlender
          agcEnabled
        }
        notificationConfig {
          emailsList
          emailOnTrainingCompleted
          emailOnBatchCompleted
          emailOnBatchFailed
          emailOnBatchStart
          emailOnTrainingFailed
          emailOnTrainingStart
          notifyAllUsersInWorkspace
          notifyOnThreasholdConsumption
          notificationThresholdConsumption
        }
        embeddingConfig {
          maxChunkWords
          maxOverlapSentences
          chunkingStrategy
          imageExtractionStrategy
          minImageWidth
          minImageHeight
          aspectRatioMin
          aspectRatioMax
        }
        customGenerationConfig {
          styles
          domains
          scopes
          hasTopicsContext
          topics
          docTopK
          topK
          blender
          mode
          aiKnowledge
          compressor
        }
        customImageRecognitionModel
        customVectorDB
        workspaceAgents {
          nextToken
          startedAt
        }
        workspaceCustomPrompts {
          nextToken
          startedAt
        }
        aiConsumption {
          lastUpdate
          requestsLast30Minutes
          requestsLast24Hours
        }
        disabled
        folders {
          nextToken
          startedAt
        }
        trainingLogs {
          nextToken
          startedAt
        }
        entities {
          nextToken
          startedAt
        }
        appLogs {
          nextToken
          startedAt
        }
        batchJobs {
          nextToken
          startedAt
        }
        dictionaryItems {
          nextToken
          startedAt
        }
        requestsLogs {
          nextToken
          startedAt
        }
        communicationServices {
          nextToken
          startedAt
        }
        sites {
          nextToken
          startedAt
        }
        cronJobs {
          nextToken
          startedAt
        }
        customExecutionEnvironments {
          nextToken
          startedAt
        }
        users
        usersAccessLevel {
          nextToken
          startedAt
        }
        workspaceCreationDate
        workspaceModelReady
        enableDeleteFunctionInAgents
        enableUpdateFunctionInAgents
        enableCustomFunctionInAgents
        defaultChatAgent
        defaultBusinessAnalystAgent
        defaultContentCreatorAgent
        isSentimentReviewerEnabled
        isExtendedContentCreatorEnabled
        isExtendedBusinessAnalystReportEnabled
        customIndexedDBendpoint
        createdBy
        updatedBy
        federationMetadataUrl
        federationMetadataUrlStatus
        federationMetadataUrlType
        ssoType
        ssoDomain
        ssoProviderName
        isMultiLanguageEnabled
        customChartingConfig
        twilioConfig
        emailConfig
        isMFAEnabled
        advancedVectorisation
        advancedCompute
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one policy with its allowed documents, models and agents. The inheritFrom field is a plain
 * value: no inherited policy is expanded, so code that needs combined permissions has to load the
 * other record and merge the two itself. Both createdAt and creationTime are selected; they are
 * distinct fields, and one should not be swapped for the other without checking the schema.
 */
export const getUserPolicy = `
  query GetUserPolicy($id: ID!) {
    getUserPolicy(id: $id) {
      id
      workspaceID
      inheritFrom
      properties
      allowedDocs
      allowedModels
      allowedAgents
      createdBy
      createdAt
      creationTime
      updatedAt
      updatedBy
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages through policies regardless of workspace unless a filter narrows them. When the workspace
 * is known, policiesToWorkspaceMapping reaches the same records through an index and avoids
 * reading policies that the filter would then throw away. The response key uses the plural
 * listUserPolicies, while the filter type keeps the singular model name,
 * ModelUserPolicyFilterInput.
 */
export const listUserPolicies = `
  query ListUserPolicies(
    $filter: ModelUserPolicyFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listUserPolicies(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        workspaceID
        inheritFrom
        properties
        allowedDocs
        allowedModels
        allowedAgents
        createdBy
        createdAt
        creationTime
        updatedAt
        updatedBy
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Keeps a local copy of policies current. Tombstones matter here: a policy that comes back with
 * _deleted true must stop applying, and a client that ignores the flag would go on using its
 * allowed lists. The inheritFrom value is not expanded, so a change in one policy does not by
 * itself bring along the policies that refer to it.
 */
export const syncUserPolicies = `
  query SyncUserPolicies(
    $filter: ModelUserPolicyFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncUserPolicies(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        workspaceID
        inheritFrom
        properties
        allowedDocs
        allowedModels
        allowedAgents
        createdBy
        createdAt
        creationTime
        updatedAt
        updatedBy
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists the policies of one workspace. Despite the word mapping, items are whole UserPolicy
 * records and not pairs of ids. The workspace is the key and is required; there is no second key
 * condition, so narrowing by creator or by inheritFrom has to go through the filter, which runs
 * after the read and can leave a page short.
 */
export const policiesToWorkspaceMapping = `
  query PoliciesToWorkspaceMapping(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelUserPolicyFilterInput
    $limit: Int
    $nextToken: String
  ) {
    policiesToWorkspaceMapping(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        workspaceID
        inheritFrom
        properties
        allowedDocs
        allowedModels
        allowedAgents
        createdBy
        createdAt
        creationTime
        updatedAt
        updatedBy
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one access-level row: the link between a user and a workspace, together with a userType
 * and a policyID. The three ids are returned as plain values, so the user, workspace and policy
 * need their own reads. The id argument is the id of the link row itself, and passing a userID or
 * a workspaceID finds nothing unless the values happen to be equal.
 */
export const getUserWorkspaceType = `
  query GetUserWorkspaceType($id: ID!) {
    getUserWorkspaceType(id: $id) {
      id
      workspaceID
      userID
      userType
      policyID
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over access-level rows for any user and workspace. It suits administrative sweeps; for one
 * workspace or one user, userToWorkspaceMapping and workspacesByUser read through an index
 * instead. Nothing in the selection marks a pair as unique, so code that turns these rows into a
 * map keyed by user and workspace should decide what happens when two rows share the pair.
 */
export const listUserWorkspaceTypes = `
  query ListUserWorkspaceTypes(
    $filter: ModelUserWorkspaceTypeFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listUserWorkspaceTypes(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        workspaceID
        userID
        userType
        policyID
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers changes to the user-to-workspace links. Taking a user out of a workspace can surface as
 * a row with _deleted true, and that row still carries its userID and workspaceID, which is what
 * lets a client find the local link to drop. Apply the pages before working out access from the
 * local copy, as a half-applied run can show a mix of old and new links.
 */
export const syncUserWorkspaceTypes = `
  query SyncUserWorkspaceTypes(
    $filter: ModelUserWorkspaceTypeFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncUserWorkspaceTypes(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        workspaceID
        userID
        userType
        policyID
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads the access-level rows of a workspace, optionally narrowed to particular users. The
 * workspaceID is a plain ID, but userID is a key-condition object, so one user is asked for with {
 * eq: id } and a bare string is rejected. The condition is part of the index lookup, so unlike the
 * filter it cuts down what is read. Leave it out to get the rows of the whole workspace in pages.
 */
export const userToWorkspaceMapping = `
  query UserToWorkspaceMapping(
    $workspaceID: ID!
    $userID: ModelIDKeyConditionInput
    $sortDirection: ModelSortDirection
    $filter: ModelUserWorkspaceTypeFilterInput
    $limit: Int
    $nextToken: String
  ) {
    userToWorkspaceMapping(
      workspaceID: $workspaceID
      userID: $userID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        workspaceID
        userID
        userType
        policyID
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Goes the other way from userToWorkspaceMapping: the user is the key and the workspaces are the
 * result. The items are link rows, not workspaces, despite the name; take workspaceID from each
 * and load the workspace with getWorkspace for its title or settings. To check one workspace, use
 * userToWorkspaceMapping with both ids, since this query has no key condition for the workspace.
 */
export const workspacesByUser = `
  query WorkspacesByUser(
    $userID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelUserWorkspaceTypeFilterInput
    $limit: Int
    $nextToken: String
  ) {
    workspacesByUser(
      userID: $userID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        workspaceID
        userID
        userType
        policyID
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Loads the full configuration of one agent. The examples field is the one object in the selection
 * and needs its question and answer sub-fields; getWorkspace leaves it out of its nested agents,
 * so an agent taken from there is not a full substitute. Fields such as agentsPool, mcps and
 * communicationServices are leaves here: whatever references they hold are not resolved into
 * records.
 */
export const getAgent = `
  query GetAgent($id: ID!) {
    getAgent(id: $id) {
      id
      type
      label
      description
      interpolationString
      emoji
      color
      darkColor
      icon
      largeLogo
      icoUrl
      logoBackground
      darkLogoBackground
      messageOnLaunch
      messagesOnLaunch
      rotateMessagesOnLaunch
      rotateMessagesOnLaunchInterval
      placeholderMessageOnLoading
      dynamicPlaceholderMessageOnLoading
      customGreetingInstructions
      customConclusionInstructions
      customChartingInstructions
      customSummarisationInstructions
      customImagesInstructions
      customToolingInstructions
      placeholderInputMessage
      openByDefault
      agenticCodingModel
      disclaimer
      showDocumentsReferences
      isDefault
      hasMemory
      hasImages
      promptTopKeywords
      keyWordsForKnowledgeBase
      hasTopicsContext
      hasFunctions
      advancedLanguageDetection
      allowedTopics
      staticDocs
      defaultAnswer
      noKnowledgeDefaultAnswer
      quickQuestions
      recencyImportance
      maxRecencyIncrease
      recencyTopKIncreaseFactor
      stopSequence
      examples {
        question
        answer
      }
      enhancementPassage
      inhibitionPassage
      pertinencePassage
      goals
      qaUrl
      topK
      mode
      showCodeInExecution
      hideReasoning
      charting
      summarisation
      compressor
      docTopK
      minRetrievalScore
      timeSignificance
      hasModeration
      customModerations
      moderationMessage
      languageDetectionConfidence
      maxHistory
      maxTokens
      topicEnhancer
      maxTopics
      blender
      temperature
      version
      subject
      workspaceID
      createdBy
      updatedBy
      agentFunctions
      isGlobal
      promptBuffering
      functionContext
      plainTextOutput
      chainOfThoughts
      treeOfThoughts
      extendedOutput
      agentType
      agentsPool
      mcps
      maxPlanningSteps
      virtualDesktopInstructions
      planningInstructions
      plannerExecutionAttempts
      plannerRequiresApprovalForPlanExecution
      plannerEmailOnApprovalRequest
      plannerEmailOnFailedPlan
      plannerEmailOnCompletedPlan
      plannerAutoAgentSpawn
      plannerRetainsSpawnedAgents
      plannerPromptsAgentsProgrammatically
      plannerDeepThinking
      allowReplanning
      plannerProceedsWhenImprovementsRequired
      plannerApproverEmails
      reviewInstructions
      showReferencesToInternalDocs
      showCitations
      forceJsonOutput
      agenticRAG
      preventWidgetUsage
      allowFeedback
      generateExtendedReport
      showTimeForResponse
      showDetectedLanguage
      showRoutedModel
      isMultiLanguageEnabled
      hasMath
      hasCode
      hasComputer
      hasNER
      restrictedAccess
      restrictedAccessUsers
      splashTitle
      showSplashWhenEmpty
      llmEndpoint
      llmUrl
      llmUrlStatus
      llmUrlType
      llmBaseModel
      llmProvider
      llmTopK
      llmSeed
      forcedTheme
      adverserialProvider
      adverserialModel
      functionCallingProvider
      functionCallingModel
      visionProvider
      visionModel
      videoGenerationProvider
      videoGenerationModel
      showAgentName
      allowImagesUpload
      allowVideosUpload
      allowAudiosUpload
      allowDocsUpload
      allowImagesGeneration
      baseImageGenerationModel
      maxImagesGenerated
      advancedImageGeneration
      allowVideosGeneration
      allowAudiosGeneration
      allowIntrospection
      voiceFileKey
      allowInternetSearch
      bannedDomains
      maxUrlsForInternetSearch
      allowDeepInternetSearch
      internetSearchModes
      internetSearchLocation
      autoVoiceMode
      voiceSensitivity
      keywordsWeightInRetrieval
      customCodeExecutionEnvironments
      phoneNumberAsSender
      whatsappNumberAsSender
      emailAsSender
      communicationServices
      channelCallbackDelay
      ephemeralAgent
      parentAgentID
      parentChatID
      clonedAgentID
      clonedAgentIDIcon
      hasContentCreation
      hasEntityExtraction
      department
      metadata
      allowEmailToAgent
      allowedEmails
      agentHiringTemplate
      agentDesktopVM
      agentDesktopPortRange
      agentDesktopCredentials
      agentDesktopBrowser
      allow3dModelGeneration
      agentLongTermMemory
      isLongTermMemoryEnabled
      allowExternalAPI
      forceNewThreadOnProgrammaticRequest
      dynamicModelSelectionInstructions
      contextRelevancyRatio
      reasoningBudget
      reasoningMode
      reasoningEffort
      agentFnParams
      canvasEnabled
      advancedCompute
      reRank
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Selects agents as fully as getAgent, examples included, so pages are heavy. DynamoDB ends a read
 * at 1 MB, which means that a page of such wide records can stop before the requested limit; rely
 * on nextToken and not on a count. For a picker that needs only a label and an icon, a query with
 * a shorter selection would carry far less. The agents of one workspace are better read with
 * agentsByWorkspace.
 */
export const listAgents = `
  query ListAgents(
    $filter: ModelAgentFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listAgents(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        type
        label
        description
        interpolationString
        emoji
        color
        darkColor
        icon
        largeLogo
        icoUrl
        logoBackground
        darkLogoBackground
        messageOnLaunch
        messagesOnLaunch
        rotateMessagesOnLaunch
        rotateMessagesOnLaunchInterval
        placeholderMessageOnLoading
        dynamicPlaceholderMessageOnLoading
        customGreetingInstructions
        customConclusionInstructions
        customChartingInstructions
        customSummarisationInstructions
        customImagesInstructions
        customToolingInstructions
        placeholderInputMessage
        openByDefault
        agenticCodingModel
        disclaimer
        showDocumentsReferences
        isDefault
        hasMemory
        hasImages
        promptTopKeywords
        keyWordsForKnowledgeBase
        hasTopicsContext
        hasFunctions
        advancedLanguageDetection
        allowedTopics
        staticDocs
        defaultAnswer
        noKnowledgeDefaultAnswer
        quickQuestions
        recencyImportance
        maxRecencyIncrease
        recencyTopKIncreaseFactor
        stopSequence
        examples {
          question
          answer
        }
        enhancementPassage
        inhibitionPassage
        pertinencePassage
        goals
        qaUrl
        topK
        mode
        showCodeInExecution
        hideReasoning
        charting
        summarisation
        compressor
        docTopK
        minRetrievalScore
        timeSignificance
        hasModeration
        customModerations
        moderationMessage
        languageDetectionConfidence
        maxHistory
        maxTokens
        topicEnhancer
        maxTopics
        blender
        temperature
        version
        subject
        workspaceID
        createdBy
        updatedBy
        agentFunctions
        isGlobal
        promptBuffering
        functionContext
        plainTextOutput
        chainOfThoughts
        treeOfThoughts
        extendedOutput
        agentType
        agentsPool
        mcps
        maxPlanningSteps
        virtualDesktopInstructions
        planningInstructions
        plannerExecutionAttempts
        plannerRequiresApprovalForPlanExecution
        plannerEmailOnApprovalRequest
        plannerEmailOnFailedPlan
        plannerEmailOnCompletedPlan
        plannerAutoAgentSpawn
        plannerRetainsSpawnedAgents
        plannerPromptsAgentsProgrammatically
        plannerDeepThinking
        allowReplanning
        plannerProceedsWhenImprovementsRequired
        plannerApproverEmails
        reviewInstructions
        showReferencesToInternalDocs
        showCitations
        forceJsonOutput
        agenticRAG
        preventWidgetUsage
        allowFeedback
        generateExtendedReport
        showTimeForResponse
        showDetectedLanguage
        showRoutedModel
        isMultiLanguageEnabled
        hasMath
        hasCode
        hasComputer
        hasNER
        restrictedAccess
        restrictedAccessUsers
        splashTitle
        showSplashWhenEmpty
        llmEndpoint
        llmUrl
        llmUrlStatus
        llmUrlType
        llmBaseModel
        llmProvider
        llmTopK
        llmSeed
        forcedTheme
        adverserialProvider
        adverserialModel
        functionCallingProvider
        functionCallingModel
        visionProvider
        visionModel
        videoGenerationProvider
        videoGenerationModel
        showAgentName
        allowImagesUpload
        allowVideosUpload
        allowAudiosUpload
        allowDocsUpload
        allowImagesGeneration
        baseImageGenerationModel
        maxImagesGenerated
        advancedImageGeneration
        allowVideosGeneration
        allowAudiosGeneration
        allowIntrospection
        voiceFileKey
        allowInternetSearch
        bannedDomains
        maxUrlsForInternetSearch
        allowDeepInternetSearch
        internetSearchModes
        internetSearchLocation
        autoVoiceMode
        voiceSensitivity
        keywordsWeightInRetrieval
        customCodeExecutionEnvironments
        phoneNumberAsSender
        whatsappNumberAsSender
        emailAsSender
        communicationServices
        channelCallbackDelay
        ephemeralAgent
        parentAgentID
        parentChatID
        clonedAgentID
        clonedAgentIDIcon
        hasContentCreation
        hasEntityExtraction
        department
        metadata
        allowEmailToAgent
        allowedEmails
        agentHiringTemplate
        agentDesktopVM
        agentDesktopPortRange
        agentDesktopCredentials
        agentDesktopBrowser
        allow3dModelGeneration
        agentLongTermMemory
        isLongTermMemoryEnabled
        allowExternalAPI
        forceNewThreadOnProgrammaticRequest
        dynamicModelSelectionInstructions
        contextRelevancyRatio
        reasoningBudget
        reasoningMode
        reasoningEffort
        agentFnParams
        canvasEnabled
        advancedCompute
        reRank
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Refreshes a local copy of agents with their whole configuration. A change to a single setting
 * resends the complete record, not the changed field, so replace the stored agent and do not merge
 * it key by key. Compare _version when replacing: a copy with the higher number is the newer one,
 * which matters if a subscription or a mutation response has already written the same agent.
 */
export const syncAgents = `
  query SyncAgents(
    $filter: ModelAgentFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncAgents(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        type
        label
        description
        interpolationString
        emoji
        color
        darkColor
        icon
        largeLogo
        icoUrl
        logoBackground
        darkLogoBackground
        messageOnLaunch
        messagesOnLaunch
        rotateMessagesOnLaunch
        rotateMessagesOnLaunchInterval
        placeholderMessageOnLoading
        dynamicPlaceholderMessageOnLoading
        customGreetingInstructions
        customConclusionInstructions
        customChartingInstructions
        customSummarisationInstructions
        customImagesInstructions
        customToolingInstructions
        placeholderInputMessage
        openByDefault
        agenticCodingModel
        disclaimer
        showDocumentsReferences
        isDefault
        hasMemory
        hasImages
        promptTopKeywords
        keyWordsForKnowledgeBase
        hasTopicsContext
        hasFunctions
        advancedLanguageDetection
        allowedTopics
        staticDocs
        defaultAnswer
        noKnowledgeDefaultAnswer
        quickQuestions
        recencyImportance
        maxRecencyIncrease
        recencyTopKIncreaseFactor
        stopSequence
        examples {
          question
          answer
        }
        enhancementPassage
        inhibitionPassage
        pertinencePassage
        goals
        qaUrl
        topK
        mode
        showCodeInExecution
        hideReasoning
        charting
        summarisation
        compressor
        docTopK
        minRetrievalScore
        timeSignificance
        hasModeration
        customModerations
        moderationMessage
        languageDetectionConfidence
        maxHistory
        maxTokens
        topicEnhancer
        maxTopics
        blender
        temperature
        version
        subject
        workspaceID
        createdBy
        updatedBy
        agentFunctions
        isGlobal
        promptBuffering
        functionContext
        plainTextOutput
        chainOfThoughts
        treeOfThoughts
        extendedOutput
        agentType
        agentsPool
        mcps
        maxPlanningSteps
        virtualDesktopInstructions
        planningInstructions
        plannerExecutionAttempts
        plannerRequiresApprovalForPlanExecution
        plannerEmailOnApprovalRequest
        plannerEmailOnFailedPlan
        plannerEmailOnCompletedPlan
        plannerAutoAgentSpawn
        plannerRetainsSpawnedAgents
        plannerPromptsAgentsProgrammatically
        plannerDeepThinking
        allowReplanning
        plannerProceedsWhenImprovementsRequired
        plannerApproverEmails
        reviewInstructions
        showReferencesToInternalDocs
        showCitations
        forceJsonOutput
        agenticRAG
        preventWidgetUsage
        allowFeedback
        generateExtendedReport
        showTimeForResponse
        showDetectedLanguage
        showRoutedModel
        isMultiLanguageEnabled
        hasMath
        hasCode
        hasComputer
        hasNER
        restrictedAccess
        restrictedAccessUsers
        splashTitle
        showSplashWhenEmpty
        llmEndpoint
        llmUrl
        llmUrlStatus
        llmUrlType
        llmBaseModel
        llmProvider
        llmTopK
        llmSeed
        forcedTheme
        adverserialProvider
        adverserialModel
        functionCallingProvider
        functionCallingModel
        visionProvider
        visionModel
        videoGenerationProvider
        videoGenerationModel
        showAgentName
        allowImagesUpload
        allowVideosUpload
        allowAudiosUpload
        allowDocsUpload
        allowImagesGeneration
        baseImageGenerationModel
        maxImagesGenerated
        advancedImageGeneration
        allowVideosGeneration
        allowAudiosGeneration
        allowIntrospection
        voiceFileKey
        allowInternetSearch
        bannedDomains
        maxUrlsForInternetSearch
        allowDeepInternetSearch
        internetSearchModes
        internetSearchLocation
        autoVoiceMode
        voiceSensitivity
        keywordsWeightInRetrieval
        customCodeExecutionEnvironments
        phoneNumberAsSender
        whatsappNumberAsSender
        emailAsSender
        communicationServices
        channelCallbackDelay
        ephemeralAgent
        parentAgentID
        parentChatID
        clonedAgentID
        clonedAgentIDIcon
        hasContentCreation
        hasEntityExtraction
        department
        metadata
        allowEmailToAgent
        allowedEmails
        agentHiringTemplate
        agentDesktopVM
        agentDesktopPortRange
        agentDesktopCredentials
        agentDesktopBrowser
        allow3dModelGeneration
        agentLongTermMemory
        isLongTermMemoryEnabled
        allowExternalAPI
        forceNewThreadOnProgrammaticRequest
        dynamicModelSelectionInstructions
        contextRelevancyRatio
        reasoningBudget
        reasoningMode
        reasoningEffort
        agentFnParams
        canvasEnabled
        advancedCompute
        reRank
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists the agents whose workspaceID equals the key. It returns the complete records, including
 * examples, which the agents nested in getWorkspace lack, and it accepts a limit and a token that
 * the nested connection does not take there. The isGlobal flag is only returned and does not widen
 * the search: an agent stored under another workspace is not included, whatever its flag says.
 */
export const agentsByWorkspace = `
  query AgentsByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelAgentFilterInput
    $limit: Int
    $nextToken: String
  ) {
    agentsByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        type
        label
        description
        interpolationString
        emoji
        color
        darkColor
        icon
        largeLogo
        icoUrl
        logoBackground
        darkLogoBackground
        messageOnLaunch
        messagesOnLaunch
        rotateMessagesOnLaunch
        rotateMessagesOnLaunchInterval
        placeholderMessageOnLoading
        dynamicPlaceholderMessageOnLoading
        customGreetingInstructions
        customConclusionInstructions
        customChartingInstructions
        customSummarisationInstructions
        customImagesInstructions
        customToolingInstructions
        placeholderInputMessage
        openByDefault
        agenticCodingModel
        disclaimer
        showDocumentsReferences
        isDefault
        hasMemory
        hasImages
        promptTopKeywords
        keyWordsForKnowledgeBase
        hasTopicsContext
        hasFunctions
        advancedLanguageDetection
        allowedTopics
        staticDocs
        defaultAnswer
        noKnowledgeDefaultAnswer
        quickQuestions
        recencyImportance
        maxRecencyIncrease
        recencyTopKIncreaseFactor
        stopSequence
        examples {
          question
          answer
        }
        enhancementPassage
        inhibitionPassage
        pertinencePassage
        goals
        qaUrl
        topK
        mode
        showCodeInExecution
        hideReasoning
        charting
        summarisation
        compressor
        docTopK
        minRetrievalScore
        timeSignificance
        hasModeration
        customModerations
        moderationMessage
        languageDetectionConfidence
        maxHistory
        maxTokens
        topicEnhancer
        maxTopics
        blender
        temperature
        version
        subject
        workspaceID
        createdBy
        updatedBy
        agentFunctions
        isGlobal
        promptBuffering
        functionContext
        plainTextOutput
        chainOfThoughts
        treeOfThoughts
        extendedOutput
        agentType
        agentsPool
        mcps
        maxPlanningSteps
        virtualDesktopInstructions
        planningInstructions
        plannerExecutionAttempts
        plannerRequiresApprovalForPlanExecution
        plannerEmailOnApprovalRequest
        plannerEmailOnFailedPlan
        plannerEmailOnCompletedPlan
        plannerAutoAgentSpawn
        plannerRetainsSpawnedAgents
        plannerPromptsAgentsProgrammatically
        plannerDeepThinking
        allowReplanning
        plannerProceedsWhenImprovementsRequired
        plannerApproverEmails
        reviewInstructions
        showReferencesToInternalDocs
        showCitations
        forceJsonOutput
        agenticRAG
        preventWidgetUsage
        allowFeedback
        generateExtendedReport
        showTimeForResponse
        showDetectedLanguage
        showRoutedModel
        isMultiLanguageEnabled
        hasMath
        hasCode
        hasComputer
        hasNER
        restrictedAccess
        restrictedAccessUsers
        splashTitle
        showSplashWhenEmpty
        llmEndpoint
        llmUrl
        llmUrlStatus
        llmUrlType
        llmBaseModel
        llmProvider
        llmTopK
        llmSeed
        forcedTheme
        adverserialProvider
        adverserialModel
        functionCallingProvider
        functionCallingModel
        visionProvider
        visionModel
        videoGenerationProvider
        videoGenerationModel
        showAgentName
        allowImagesUpload
        allowVideosUpload
        allowAudiosUpload
        allowDocsUpload
        allowImagesGeneration
        baseImageGenerationModel
        maxImagesGenerated
        advancedImageGeneration
        allowVideosGeneration
        allowAudiosGeneration
        allowIntrospection
        voiceFileKey
        allowInternetSearch
        bannedDomains
        maxUrlsForInternetSearch
        allowDeepInternetSearch
        internetSearchModes
        internetSearchLocation
        autoVoiceMode
        voiceSensitivity
        keywordsWeightInRetrieval
        customCodeExecutionEnvironments
        phoneNumberAsSender
        whatsappNumberAsSender
        emailAsSender
        communicationServices
        channelCallbackDelay
        ephemeralAgent
        parentAgentID
        parentChatID
        clonedAgentID
        clonedAgentIDIcon
        hasContentCreation
        hasEntityExtraction
        department
        metadata
        allowEmailToAgent
        allowedEmails
        agentHiringTemplate
        agentDesktopVM
        agentDesktopPortRange
        agentDesktopCredentials
        agentDesktopBrowser
        allow3dModelGeneration
        agentLongTermMemory
        isLongTermMemoryEnabled
        allowExternalAPI
        forceNewThreadOnProgrammaticRequest
        dynamicModelSelectionInstructions
        contextRelevancyRatio
        reasoningBudget
        reasoningMode
        reasoningEffort
        agentFnParams
        canvasEnabled
        advancedCompute
        reRank
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Finds agents by their sender address. One name serves as the constant, the schema field, its
 * argument, the variable and the record field, so the address of the first match is read from
 * data.emailAsSender.items[0].emailAsSender. The results are Agent records, as the
 * ModelAgentFilterInput type shows, not messages. The address is matched exactly, and because two
 * agents can hold the same one, code routing a message must settle on one item.
 */
export const emailAsSender = `
  query EmailAsSender(
    $emailAsSender: String!
    $sortDirection: ModelSortDirection
    $filter: ModelAgentFilterInput
    $limit: Int
    $nextToken: String
  ) {
    emailAsSender(
      emailAsSender: $emailAsSender
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        type
        label
        description
        interpolationString
        emoji
        color
        darkColor
        icon
        largeLogo
        icoUrl
        logoBackground
        darkLogoBackground
        messageOnLaunch
        messagesOnLaunch
        rotateMessagesOnLaunch
        rotateMessagesOnLaunchInterval
        placeholderMessageOnLoading
        dynamicPlaceholderMessageOnLoading
        customGreetingInstructions
        customConclusionInstructions
        customChartingInstructions
        customSummarisationInstructions
        customImagesInstructions
        customToolingInstructions
        placeholderInputMessage
        openByDefault
        agenticCodingModel
        disclaimer
        showDocumentsReferences
        isDefault
        hasMemory
        hasImages
        promptTopKeywords
        keyWordsForKnowledgeBase
        hasTopicsContext
        hasFunctions
        advancedLanguageDetection
        allowedTopics
        staticDocs
        defaultAnswer
        noKnowledgeDefaultAnswer
        quickQuestions
        recencyImportance
        maxRecencyIncrease
        recencyTopKIncreaseFactor
        stopSequence
        examples {
          question
          answer
        }
        enhancementPassage
        inhibitionPassage
        pertinencePassage
        goals
        qaUrl
        topK
        mode
        showCodeInExecution
        hideReasoning
        charting
        summarisation
        compressor
        docTopK
        minRetrievalScore
        timeSignificance
        hasModeration
        customModerations
        moderationMessage
        languageDetectionConfidence
        maxHistory
        maxTokens
        topicEnhancer
        maxTopics
        blender
        temperature
        version
        subject
        workspaceID
        createdBy
        updatedBy
        agentFunctions
        isGlobal
        promptBuffering
        functionContext
        plainTextOutput
        chainOfThoughts
        treeOfThoughts
        extendedOutput
        agentType
        agentsPool
        mcps
        maxPlanningSteps
        virtualDesktopInstructions
        planningInstructions
        plannerExecutionAttempts
        plannerRequiresApprovalForPlanExecution
        plannerEmailOnApprovalRequest
        plannerEmailOnFailedPlan
        plannerEmailOnCompletedPlan
        plannerAutoAgentSpawn
        plannerRetainsSpawnedAgents
        plannerPromptsAgentsProgrammatically
        plannerDeepThinking
        allowReplanning
        plannerProceedsWhenImprovementsRequired
        plannerApproverEmails
        reviewInstructions
        showReferencesToInternalDocs
        showCitations
        forceJsonOutput
        agenticRAG
        preventWidgetUsage
        allowFeedback
        generateExtendedReport
        showTimeForResponse
        showDetectedLanguage
        showRoutedModel
        isMultiLanguageEnabled
        hasMath
        hasCode
        hasComputer
        hasNER
        restrictedAccess
        restrictedAccessUsers
        splashTitle
        showSplashWhenEmpty
        llmEndpoint
        llmUrl
        llmUrlStatus
        llmUrlType
        llmBaseModel
        llmProvider
        llmTopK
        llmSeed
        forcedTheme
        adverserialProvider
        adverserialModel
        functionCallingProvider
        functionCallingModel
        visionProvider
        visionModel
        videoGenerationProvider
        videoGenerationModel
        showAgentName
        allowImagesUpload
        allowVideosUpload
        allowAudiosUpload
        allowDocsUpload
        allowImagesGeneration
        baseImageGenerationModel
        maxImagesGenerated
        advancedImageGeneration
        allowVideosGeneration
        allowAudiosGeneration
        allowIntrospection
        voiceFileKey
        allowInternetSearch
        bannedDomains
        maxUrlsForInternetSearch
        allowDeepInternetSearch
        internetSearchModes
        internetSearchLocation
        autoVoiceMode
        voiceSensitivity
        keywordsWeightInRetrieval
        customCodeExecutionEnvironments
        phoneNumberAsSender
        whatsappNumberAsSender
        emailAsSender
        communicationServices
        channelCallbackDelay
        ephemeralAgent
        parentAgentID
        parentChatID
        clonedAgentID
        clonedAgentIDIcon
        hasContentCreation
        hasEntityExtraction
        department
        metadata
        allowEmailToAgent
        allowedEmails
        agentHiringTemplate
        agentDesktopVM
        agentDesktopPortRange
        agentDesktopCredentials
        agentDesktopBrowser
        allow3dModelGeneration
        agentLongTermMemory
        isLongTermMemoryEnabled
        allowExternalAPI
        forceNewThreadOnProgrammaticRequest
        dynamicModelSelectionInstructions
        contextRelevancyRatio
        reasoningBudget
        reasoningMode
        reasoningEffort
        agentFnParams
        canvasEnabled
        advancedCompute
        reRank
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Loads one callable function definition: its request settings, scripts, hand-off options and
 * links to other records. The links stay unresolved: authorisationID, dbConnectionID and
 * codeExecutionEnvironmentID come back as plain values, to be followed with separate reads. The
 * flags such as isHtmlFn, isChatFn and isDatabaseScript are independent fields, and nothing in the
 * query ensures that just one of them is set, so callers need a defined order when testing them.
 */
export const getAgentFunction = `
  query GetAgentFunction($id: ID!) {
    getAgentFunction(id: $id) {
      id
      name
      description
      parameters
      model
      url
      requestType
      authorisationType
      dependsOnBeforeExecution
      dependsOnAfterExecution
      authorisationKey
      authorisationID
      paramsAsPath
      scope
      jsonPathExtractor
      headers
      staticArgs
      customExecutionCode
      isCallbackFn
      isDatabaseScript
      isHtmlFn
      isChatFn
      isHandOffFn
      isCodeTemplate
      codeExecutionEnvironmentID
      onFnCall
      handOffAgent
      handOffToOriginalAgentOnCompletion
      handOffToOriginalAgentOnFailure
      handOffAgentOnCompletion
      handOffAgentOnFailure
      chatScript
      chatAction
      htmlUrl
      htmlScript
      isHtmlRedirectFn
      htmlFormOnSuccessfulSubmitMessage
      htmlFormOnFailedSubmitMessage
      dbSchemaMetadata
      preExecutionScript
      postExecutionScript
      dbScript
      dbConnectionID
      preExecutionFnID
      preExecutionMapping
      OAuthConnectionID
      handedOffToHumanOnCall
      usersToHandOffTo
      workspaceID
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over function definitions with their scripts and headers included, not just names. That
 * makes it a costly way to fill a menu, and script text counts towards the size at which DynamoDB
 * cuts a page. The records of one workspace are reached more directly through
 * functionsByWorkspace, which takes the workspace as a key and not as a condition applied after
 * reading.
 */
export const listAgentFunctions = `
  query ListAgentFunctions(
    $filter: ModelAgentFunctionFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listAgentFunctions(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        name
        description
        parameters
        model
        url
        requestType
        authorisationType
        dependsOnBeforeExecution
        dependsOnAfterExecution
        authorisationKey
        authorisationID
        paramsAsPath
        scope
        jsonPathExtractor
        headers
        staticArgs
        customExecutionCode
        isCallbackFn
        isDatabaseScript
        isHtmlFn
        isChatFn
        isHandOffFn
        isCodeTemplate
        codeExecutionEnvironmentID
        onFnCall
        handOffAgent
        handOffToOriginalAgentOnCompletion
        handOffToOriginalAgentOnFailure
        handOffAgentOnCompletion
        handOffAgentOnFailure
        chatScript
        chatAction
        htmlUrl
        htmlScript
        isHtmlRedirectFn
        htmlFormOnSuccessfulSubmitMessage
        htmlFormOnFailedSubmitMessage
        dbSchemaMetadata
        preExecutionScript
        postExecutionScript
        dbScript
        dbConnectionID
        preExecutionFnID
        preExecutionMapping
        OAuthConnectionID
        handedOffToHumanOnCall
        usersToHandOffTo
        workspaceID
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Returns changed function definitions with script bodies included, so a local cache can replace a
 * function in one step. Functions can name others through preExecutionFnID and the dependsOn
 * fields; a delta holds only records that changed, so resolve those references against the whole
 * local copy and not just against the page in hand.
 */
export const syncAgentFunctions = `
  query SyncAgentFunctions(
    $filter: ModelAgentFunctionFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncAgentFunctions(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        name
        description
        parameters
        model
        url
        requestType
        authorisationType
        dependsOnBeforeExecution
        dependsOnAfterExecution
        authorisationKey
        authorisationID
        paramsAsPath
        scope
        jsonPathExtractor
        headers
        staticArgs
        customExecutionCode
        isCallbackFn
        isDatabaseScript
        isHtmlFn
        isChatFn
        isHandOffFn
        isCodeTemplate
        codeExecutionEnvironmentID
        onFnCall
        handOffAgent
        handOffToOriginalAgentOnCompletion
        handOffToOriginalAgentOnFailure
        handOffAgentOnCompletion
        handOffAgentOnFailure
        chatScript
        chatAction
        htmlUrl
        htmlScript
        isHtmlRedirectFn
        htmlFormOnSuccessfulSubmitMessage
        htmlFormOnFailedSubmitMessage
        dbSchemaMetadata
        preExecutionScript
        postExecutionScript
        dbScript
        dbConnectionID
        preExecutionFnID
        preExecutionMapping
        OAuthConnectionID
        handedOffToHumanOnCall
        usersToHandOffTo
        workspaceID
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists the functions stored under one workspace. The name drops the word Agent, yet the items are
 * the same AgentFunction records that getAgentFunction returns, and no agent id is selected on
 * them. To find the functions of one agent, start from the agentFunctions value of the agent and
 * match it against these records, as there is no agent key to query by.
 */
export const functionsByWorkspace = `
  query FunctionsByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelAgentFunctionFilterInput
    $limit: Int
    $nextToken: String
  ) {
    functionsByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        description
        parameters
        model
        url
        requestType
        authorisationType
        dependsOnBeforeExecution
        dependsOnAfterExecution
        authorisationKey
        authorisationID
        paramsAsPath
        scope
        jsonPathExtractor
        headers
        staticArgs
        customExecutionCode
        isCallbackFn
        isDatabaseScript
        isHtmlFn
        isChatFn
        isHandOffFn
        isCodeTemplate
        codeExecutionEnvironmentID
        onFnCall
        handOffAgent
        handOffToOriginalAgentOnCompletion
        handOffToOriginalAgentOnFailure
        handOffAgentOnCompletion
        handOffAgentOnFailure
        chatScript
        chatAction
        htmlUrl
        htmlScript
        isHtmlRedirectFn
        htmlFormOnSuccessfulSubmitMessage
        htmlFormOnFailedSubmitMessage
        dbSchemaMetadata
        preExecutionScript
        postExecutionScript
        dbScript
        dbConnectionID
        preExecutionFnID
        preExecutionMapping
        OAuthConnectionID
        handedOffToHumanOnCall
        usersToHandOffTo
        workspaceID
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one stored authorisation with its OAuth-style settings: grant type, client id, scope and
 * the two base URLs. The tokenSecret and clientSecret fields are part of the selection, so
 * whatever they hold reaches the caller; keep the result out of logs and error reports. The schema
 * name uses the British spelling while one field is authorizationBaseUrl, so copy that field name
 * exactly.
 */
export const getAuthorisation = `
  query GetAuthorisation($id: ID!) {
    getAuthorisation(id: $id) {
      id
      name
      tokenSecret
      description
      scope
      grantType
      clientId
      clientSecret
      authorizationBaseUrl
      staticArgs
      tokenBaseUrl
      type
      workspaceID
      createdBy
      updatedBy
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over authorisations with the same fields as the single read, the two secret fields
 * included. A screen that needs just a name and type still receives them unless a narrower
 * selection is written. Records for one workspace come from authorisationsByWorkspace; here a
 * workspace can be given only through the filter, which is applied after the read and may return
 * empty pages on the way.
 */
export const listAuthorisations = `
  query ListAuthorisations(
    $filter: ModelAuthorisationFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listAuthorisations(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        name
        tokenSecret
        description
        scope
        grantType
        clientId
        clientSecret
        authorizationBaseUrl
        staticArgs
        tokenBaseUrl
        type
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Brings over authorisations changed since the last run. Anything persisted from it includes the
 * tokenSecret and clientSecret values as delivered, so the store that holds the copy has to be
 * chosen with that in mind. When a record arrives as deleted, remove the local copy with its
 * secret fields and do not just hide it from view.
 */
export const syncAuthorisations = `
  query SyncAuthorisations(
    $filter: ModelAuthorisationFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncAuthorisations(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        name
        tokenSecret
        description
        scope
        grantType
        clientId
        clientSecret
        authorizationBaseUrl
        staticArgs
        tokenBaseUrl
        type
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Returns the authorisations of a single workspace. An AgentFunction refers to an authorisation by
 * authorisationID, so loading this page once and indexing it by id avoids one getAuthorisation
 * call per function. Follow nextToken to the end before treating an id as unknown, since the
 * record may simply be on a later page.
 */
export const authorisationsByWorkspace = `
  query AuthorisationsByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelAuthorisationFilterInput
    $limit: Int
    $nextToken: String
  ) {
    authorisationsByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        tokenSecret
        description
        scope
        grantType
        clientId
        clientSecret
        authorizationBaseUrl
        staticArgs
        tokenBaseUrl
        type
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one model hosting entry: an endpoint, an API version and three model fields. The
 * modelName, baseModel and customModel values are separate, and the query gives no precedence
 * between them, so the reader of this record decides which one counts. The tokenSecret is selected
 * too and travels with the rest of the entry.
 */
export const getHosting = `
  query GetHosting($id: ID!) {
    getHosting(id: $id) {
      id
      name
      description
      tokenSecret
      endpoint
      modelName
      baseModel
      customModel
      apiVersion
      type
      workspaceID
      createdBy
      updatedBy
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Lists hosting entries from any workspace the caller can read. An entry may come back with
 * _deleted true, and offering it as a choice would point a model call at a removed endpoint, so
 * drop such entries before building a selection list. The filter can test type or workspaceID, at
 * the cost of reading the records it rejects.
 */
export const listHostings = `
  query ListHostings(
    $filter: ModelHostingFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listHostings(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        name
        description
        tokenSecret
        endpoint
        modelName
        baseModel
        customModel
        apiVersion
        type
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Fetches hosting entries that changed after lastSync. A changed endpoint or key comes as a whole
 * new record with a higher _version, so a client holding a connection built from the old entry
 * should rebuild it once the replacement is stored. Leaving lastSync out asks for a full read,
 * which is the right choice when the local copy is empty or has been cleared.
 */
export const syncHostings = `
  query SyncHostings(
    $filter: ModelHostingFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncHostings(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        name
        description
        tokenSecret
        endpoint
        modelName
        baseModel
        customModel
        apiVersion
        type
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * The schema field begins with a capital H, unlike the constant: results are under
 * data.HostingsByWorkspace.items. A typo in that key does not raise an error in plain JavaScript;
 * it yields undefined, which an optional chain could pass off as an empty workspace. The workspace
 * id is the only key, so choosing by hosting type is done with the filter or in the caller.
 */
export const hostingsByWorkspace = `
  query HostingsByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelHostingFilterInput
    $limit: Int
    $nextToken: String
  ) {
    HostingsByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        description
        tokenSecret
        endpoint
        modelName
        baseModel
        customModel
        apiVersion
        type
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one MCP server entry: its endpoint and version, and what it offers. The toolsAvailable,
 * resourcesAvailable and promptsAvailable fields are stored values in this record, not a live
 * answer from the server, so they are as fresh as the last write to the entry. The version field
 * describes the entry and has nothing to do with _version, which is the conflict counter.
 */
export const getMCP = `
  query GetMCP($id: ID!) {
    getMCP(id: $id) {
      id
      name
      version
      description
      tokenSecret
      endpoint
      toolsAvailable
      resourcesAvailable
      promptsAvailable
      workspaceID
      createdBy
      updatedBy
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages through MCP entries. The plural is written MCPS with a capital S in the operation and in
 * the response key, so the rows are at data.listMCPS.items. The filter type stays singular,
 * ModelMCPFilterInput, and that same type is reused by the sync and workspace queries for this
 * model, which lets one filter object serve in all three.
 */
export const listMCPS = `
  query ListMCPS(
    $filter: ModelMCPFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listMCPS(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        name
        version
        description
        tokenSecret
        endpoint
        toolsAvailable
        resourcesAvailable
        promptsAvailable
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Sends MCP entries changed since the last run. The stored tool, resource and prompt values come
 * with the record, so an entry refreshed on the server side replaces the three together; do not
 * merge the old tool list into the new one, or tools that were withdrawn would stay visible.
 * Deleted entries come through as flagged records and have to be taken out of the local set.
 */
export const syncMCPS = `
  query SyncMCPS(
    $filter: ModelMCPFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncMCPS(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        name
        version
        description
        tokenSecret
        endpoint
        toolsAvailable
        resourcesAvailable
        promptsAvailable
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Two casings meet here: the constant is mCPByWorkspace, while the schema field is MCPByWorkspace,
 * so the page is read from data.MCPByWorkspace. The result may hold several entries even though
 * the name has no plural. An agent lists its servers in its own mcps field; this query is about
 * the workspace as a whole and does not tell which agent uses which entry.
 */
export const mCPByWorkspace = `
  query MCPByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelMCPFilterInput
    $limit: Int
    $nextToken: String
  ) {
    MCPByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        version
        description
        tokenSecret
        endpoint
        toolsAvailable
        resourcesAvailable
        promptsAvailable
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one database connection with its direct settings and a second group for an SSH hop. The
 * ssh field is selected next to sshHost, sshPort, sshUsername and sshPasswordSecret, so do not
 * take a filled-in host as proof that tunnelling is on. The port and sshPort belong to different
 * machines and must not be swapped when a client is built from this record.
 */
export const getDatabaseConnection = `
  query GetDatabaseConnection($id: ID!) {
    getDatabaseConnection(id: $id) {
      id
      name
      description
      type
      host
      port
      username
      passwordSecret
      database
      schema
      ssl
      ssh
      sshHost
      sshPort
      sshUsername
      sshPasswordSecret
      workspaceID
      createdBy
      updatedBy
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Lists connections with host, user name and both password fields included. A caller that only
 * wants names for a drop-down should still treat the whole response as confidential, as the
 * selection does not leave those fields out. For a single workspace, connectionsByWorkspace reads
 * by key; a filter here would read the other workspaces' records first and then discard them.
 */
export const listDatabaseConnections = `
  query ListDatabaseConnections(
    $filter: ModelDatabaseConnectionFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listDatabaseConnections(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        description
        type
        host
        port
        username
        passwordSecret
        database
        schema
        ssl
        ssh
        sshHost
        sshPort
        sshUsername
        sshPasswordSecret
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers connections changed since lastSync. A changed host or password arrives as a full
 * replacement record, so pooled clients opened from the earlier version go on with the old
 * settings until they are closed and opened again. Key such a pool by id and _version together,
 * and a new version leads to a new client.
 */
export const syncDatabaseConnections = `
  query SyncDatabaseConnections(
    $filter: ModelDatabaseConnectionFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncDatabaseConnections(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        name
        description
        type
        host
        port
        username
        passwordSecret
        database
        schema
        ssl
        ssh
        sshHost
        sshPort
        sshUsername
        sshPasswordSecret
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Finds the DatabaseConnection records of one workspace; the name leaves out the word Database,
 * and authorisations and communication services have queries of their own. An AgentFunction points
 * to one of these rows through dbConnectionID. Because that is a plain id, look it up among the
 * items of all pages, or call getDatabaseConnection when just one function is involved.
 */
export const connectionsByWorkspace = `
  query ConnectionsByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelDatabaseConnectionFilterInput
    $limit: Int
    $nextToken: String
  ) {
    connectionsByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        description
        type
        host
        port
        username
        passwordSecret
        database
        schema
        ssl
        ssh
        sshHost
        sshPort
        sshUsername
        sshPasswordSecret
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one notification. The userID names the user it is filed under, and workspaceID the
 * workspace; createdBy is a third, separate value, so do not use it as the recipient. No read or
 * seen flag is among the selected fields, and any such state would have to come from metadata or
 * from another place.
 */
export const getUserNotification = `
  query GetUserNotification($id: ID!) {
    getUserNotification(id: $id) {
      id
      type
      title
      description
      userID
      metadata
      createdBy
      updatedBy
      workspaceID
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over notifications of any user. The order of a list query is not by time, so the first
 * page is not the newest one; sort on createdAt after collecting the pages, or use the index
 * queries. A badge count for one user should start from notificationsByUsers, since counting here
 * means reading the other users' rows too.
 */
export const listUserNotifications = `
  query ListUserNotifications(
    $filter: ModelUserNotificationFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listUserNotifications(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        type
        title
        description
        userID
        metadata
        createdBy
        updatedBy
        workspaceID
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Fetches notifications added, changed or removed since the last run, which suits a client that
 * polls. The same notification can reach the client twice, once through a delta and once by
 * another route such as a subscription, so store by id and let the higher _version win instead of
 * appending to an array.
 */
export const syncUserNotifications = `
  query SyncUserNotifications(
    $filter: ModelUserNotificationFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncUserNotifications(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        type
        title
        description
        userID
        metadata
        createdBy
        updatedBy
        workspaceID
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Takes one userID although the name says users; run it once per user to cover several. Giving a
 * sort direction orders rows by the index and not by type or title. If a user's notifications are
 * shown for the current workspace only, put workspaceID in the filter and keep following
 * nextToken, because a page may lose some or all of its rows to that filter.
 */
export const notificationsByUsers = `
  query NotificationsByUsers(
    $userID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelUserNotificationFilterInput
    $limit: Int
    $nextToken: String
  ) {
    notificationsByUsers(
      userID: $userID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        type
        title
        description
        userID
        metadata
        createdBy
        updatedBy
        workspaceID
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Selects notifications through their workspaceID, whoever they are addressed to. Use it for a
 * workspace-wide view, and not for a personal inbox: rows of different users come back mixed, and
 * userID has to be checked for each. It returns the same fields as notificationsByUsers, so one
 * rendering component can work with both.
 */
export const notificationsByWorkspace = `
  query NotificationsByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelUserNotificationFilterInput
    $limit: Int
    $nextToken: String
  ) {
    notificationsByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        type
        title
        description
        userID
        metadata
        createdBy
        updatedBy
        workspaceID
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one virtual machine entry: its ip, port and metadata. It describes how to reach a machine
 * and says nothing about whether the machine is running, since no status field is selected. Agents
 * have an agentDesktopVM field of their own; compare values before taking it for the id of one of
 * these entries.
 */
export const getVirtualMachine = `
  query GetVirtualMachine($id: ID!) {
    getVirtualMachine(id: $id) {
      id
      name
      description
      ip
      workspaceID
      port
      metadata
      createdBy
      updatedBy
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Lists the machine entries. The selection matches getVirtualMachine, so an item from a page can
 * be used directly without a second read. Remember that ip and port form one address: two entries
 * may share an ip with different ports, so a duplicate check has to use the pair and not the ip
 * alone.
 */
export const listVirtualMachines = `
  query ListVirtualMachines(
    $filter: ModelVirtualMachineFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listVirtualMachines(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        name
        description
        ip
        workspaceID
        port
        metadata
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Refreshes locally held machine entries. If a changed ip or port arrives, an open session to the
 * former address does not move by itself, so compare the two fields before replacing the entry. An
 * entry flagged as deleted ends its use as a target but does not tell whether the machine was shut
 * down.
 */
export const syncVirtualMachines = `
  query SyncVirtualMachines(
    $filter: ModelVirtualMachineFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncVirtualMachines(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        name
        description
        ip
        workspaceID
        port
        metadata
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Gives the machine entries of a workspace, keyed by workspaceID. The filter can test ip, port or
 * name, but it works on rows already read, so looking for one address may take several calls. An
 * empty items array together with a null nextToken is the sign that the workspace has no entry
 * matching the filter.
 */
export const virtualMachinesByWorkspace = `
  query VirtualMachinesByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelVirtualMachineFilterInput
    $limit: Int
    $nextToken: String
  ) {
    virtualMachinesByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        description
        ip
        workspaceID
        port
        metadata
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads an execution environment reached by ip and port: the same fields as a virtual machine plus
 * functionName and availableLibraries. Do not confuse it with getCustomCodeExecutionEnvironment, a
 * different model with Code in its name, which stores scripts and secrets and has no ip or port.
 * The ids of one model mean nothing to the other, and a mix-up shows as a null result.
 */
export const getCustomExecutionEnvironment = `
  query GetCustomExecutionEnvironment($id: ID!) {
    getCustomExecutionEnvironment(id: $id) {
      id
      name
      description
      functionName
      availableLibraries
      ip
      workspaceID
      port
      metadata
      createdBy
      updatedBy
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over the ip-and-port environments. Because the names of the two environment models differ
 * by a single word, check the filter type when copying this call:
 * ModelCustomExecutionEnvironmentFilterInput belongs here, and using the Code variant as the type
 * of the variable makes the query fail validation, not return odd rows.
 */
export const listCustomExecutionEnvironments = `
  query ListCustomExecutionEnvironments(
    $filter: ModelCustomExecutionEnvironmentFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listCustomExecutionEnvironments(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        description
        functionName
        availableLibraries
        ip
        workspaceID
        port
        metadata
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers changed execution environments. When availableLibraries differs from the stored value,
 * anything that cached a decision about which code can run there should be worked out again. Store
 * these rows apart from those of syncCustomCodeExecutionEnvironments, as the two models have
 * separate deltas and should each keep their own lastSync value.
 */
export const syncCustomExecutionEnvironments = `
  query SyncCustomExecutionEnvironments(
    $filter: ModelCustomExecutionEnvironmentFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncCustomExecutionEnvironments(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        name
        description
        functionName
        availableLibraries
        ip
        workspaceID
        port
        metadata
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads the environments of one workspace, and uses the singular environment in its name although
 * a page can hold many. This is the paged version of the customExecutionEnvironments connection
 * nested in getWorkspace, with the same row fields. Reach for it when that connection reports a
 * nextToken, or when the rest of the workspace is not needed.
 */
export const customExecutionEnvironmentByWorkspace = `
  query CustomExecutionEnvironmentByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelCustomExecutionEnvironmentFilterInput
    $limit: Int
    $nextToken: String
  ) {
    customExecutionEnvironmentByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        description
        functionName
        availableLibraries
        ip
        workspaceID
        port
        metadata
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Loads one crawled site: its address, ownership check, crawl options and progress. Progress is
 * told by several fields together: status, completion_percentage, scrapedPagesCount and
 * lastScraped, and they are stored values that change as the record is written. Poll this query by
 * id to follow a single crawl. The field name scapablePages must be spelled as it stands, because
 * GraphQL rejects unknown fields and would fail the whole query.
 */
export const getSite = `
  query GetSite($id: ID!) {
    getSite(id: $id) {
      id
      name
      description
      url
      customSitemap
      workspaceID
      topics
      status
      lastValidationDate
      lastValidationRequested
      validationToken
      allowedPaths
      siteTree
      lastScraped
      skipOwnerValidation
      useProxy
      completion_percentage
      extractImages
      freeRoaming
      scrapingCycle
      imgRetrievalPrompt
      metadata
      createdBy
      updatedBy
      scapablePages
      scrapedPagesCount
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Lists sites along with siteTree and the other crawl data, so a site with many pages can make its
 * row large. Expect pages to end early for that reason, and continue while nextToken is set. To
 * show just the sites of the current workspace, sitesByWorkspace does the selection by key.
 */
export const listSites = `
  query ListSites(
    $filter: ModelSiteFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listSites(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        name
        description
        url
        customSitemap
        workspaceID
        topics
        status
        lastValidationDate
        lastValidationRequested
        validationToken
        allowedPaths
        siteTree
        lastScraped
        skipOwnerValidation
        useProxy
        completion_percentage
        extractImages
        freeRoaming
        scrapingCycle
        imgRetrievalPrompt
        metadata
        createdBy
        updatedBy
        scapablePages
        scrapedPagesCount
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Fetches changed sites. A crawl that updates its counters raises _version and _lastChangedAt on
 * each write, so a site being crawled can appear in one delta after another; that is progress and
 * not a duplicate. Replace the row by id each time, and compare completion_percentage with the old
 * copy if a notice is to be shown just once.
 */
export const syncSites = `
  query SyncSites(
    $filter: ModelSiteFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncSites(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        name
        description
        url
        customSitemap
        workspaceID
        topics
        status
        lastValidationDate
        lastValidationRequested
        validationToken
        allowedPaths
        siteTree
        lastScraped
        skipOwnerValidation
        useProxy
        completion_percentage
        extractImages
        freeRoaming
        scrapingCycle
        imgRetrievalPrompt
        metadata
        createdBy
        updatedBy
        scapablePages
        scrapedPagesCount
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists the sites of a workspace by key. It selects the same fields as the sites connection in
 * getWorkspace but allows a limit, which helps when siteTree values are big. Filtering on status
 * to find running crawls is possible, yet the limit counts rows before that test: a limit of 10
 * can return 2 running sites with more on the next page.
 */
export const sitesByWorkspace = `
  query SitesByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelSiteFilterInput
    $limit: Int
    $nextToken: String
  ) {
    sitesByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        description
        url
        customSitemap
        workspaceID
        topics
        status
        lastValidationDate
        lastValidationRequested
        validationToken
        allowedPaths
        siteTree
        lastScraped
        skipOwnerValidation
        useProxy
        completion_percentage
        extractImages
        freeRoaming
        scrapingCycle
        imgRetrievalPrompt
        metadata
        createdBy
        updatedBy
        scapablePages
        scrapedPagesCount
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Finds a site by the token issued for its ownership check. The name is singular, but the answer
 * is a page like the others, so read items[0] and deal with an empty array. Compare
 * lastValidationDate and lastValidationRequested on the returned record before taking the check as
 * done, since a match only shows that a site holds this token.
 */
export const siteByValidationToken = `
  query SiteByValidationToken(
    $validationToken: String!
    $sortDirection: ModelSortDirection
    $filter: ModelSiteFilterInput
    $limit: Int
    $nextToken: String
  ) {
    siteByValidationToken(
      validationToken: $validationToken
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        description
        url
        customSitemap
        workspaceID
        topics
        status
        lastValidationDate
        lastValidationRequested
        validationToken
        allowedPaths
        siteTree
        lastScraped
        skipOwnerValidation
        useProxy
        completion_percentage
        extractImages
        freeRoaming
        scrapingCycle
        imgRetrievalPrompt
        metadata
        createdBy
        updatedBy
        scapablePages
        scrapedPagesCount
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one entity label with its colour, emoji and description. The parentEntity field links
 * entities into a hierarchy but is returned as a plain value, so a parent's label needs another
 * read. Inside getWorkspace the same records appear under the key entities, which is worth knowing
 * when searching the code for uses of this model.
 */
export const getEntityAI = `
  query GetEntityAI($id: ID!) {
    getEntityAI(id: $id) {
      id
      owner
      label
      type
      description
      emoji
      parentEntity
      backgroundColor
      workspaceID
      createdBy
      updatedBy
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over entity labels. The plural is EntityAIS in both the operation and the response key, as
 * against EntityAI in the filter type, so the rows are at data.listEntityAIS.items. Parents and
 * children come in no promised order: gather the pages first and build the tree afterwards, or a
 * child may be met before its parent.
 */
export const listEntityAIS = `
  query ListEntityAIS(
    $filter: ModelEntityAIFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listEntityAIS(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        owner
        label
        type
        description
        emoji
        parentEntity
        backgroundColor
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers changed entity labels. A delta can contain a child without its unchanged parent, so
 * look parentEntity up in the local copy and not in the response. When a parent comes back as
 * deleted, its children are separate records and are not necessarily in the same delta; the client
 * has to choose how to show those that are left without a parent.
 */
export const syncEntityAIS = `
  query SyncEntityAIS(
    $filter: ModelEntityAIFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncEntityAIS(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        owner
        label
        type
        description
        emoji
        parentEntity
        backgroundColor
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists the entities of one workspace, by the plural name used for the connection in getWorkspace
 * and not by the model name. The key covers the workspace alone, so fetching just the children of
 * one entity means a filter on parentEntity, or reading the set once and grouping it in memory,
 * which is cheaper when the whole tree is drawn.
 */
export const entitiesByWorkspace = `
  query EntitiesByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelEntityAIFilterInput
    $limit: Int
    $nextToken: String
  ) {
    entitiesByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        owner
        label
        type
        description
        emoji
        parentEntity
        backgroundColor
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads the record of one training run. Here trainingConfig is a leaf selected without sub-fields,
 * whereas on a workspace the field of the same name is an object with its own selection; code
 * written for one shape does not fit the other. The trainingMeta field is a leaf as well, so any
 * structure inside them has to be parsed by the caller.
 */
export const getTrainingLog = `
  query GetTrainingLog($id: ID!) {
    getTrainingLog(id: $id) {
      id
      owner
      name
      description
      status
      trainingIterations
      lastActivation
      duration
      trainingMeta
      trainingConfig
      workspaceID
      type
      createdBy
      updatedBy
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over training runs of any workspace and status. It does not return them in time order, so
 * finding the latest run means collecting the pages and comparing createdAt. With a known status
 * or workspace, trainingLogsByStatus or trainingLogsByWorkspace gets there by key and reads fewer
 * rows.
 */
export const listTrainingLogs = `
  query ListTrainingLogs(
    $filter: ModelTrainingLogFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listTrainingLogs(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        owner
        name
        description
        status
        trainingIterations
        lastActivation
        duration
        trainingMeta
        trainingConfig
        workspaceID
        type
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Picks up training runs that started or changed status since the previous sync. Intermediate
 * states can be missed: a run that went through two states between calls is returned in its
 * current state, because a sync gives records and not a history of events. Do not build logic that
 * needs to see each state in turn on this query.
 */
export const syncTrainingLogs = `
  query SyncTrainingLogs(
    $filter: ModelTrainingLogFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncTrainingLogs(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        owner
        name
        description
        status
        trainingIterations
        lastActivation
        duration
        trainingMeta
        trainingConfig
        workspaceID
        type
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Selects runs by status, and the key is the TrainingStatus enum, so a value outside the enum is
 * rejected and not treated as no match. The workspace is not part of the key: runs of different
 * workspaces may come back together, and a workspace-level view needs a workspaceID filter or
 * trainingLogsByWorkspace. A run drops out of this result as soon as its status changes, which can
 * shift rows between page reads.
 */
export const trainingLogsByStatus = `
  query TrainingLogsByStatus(
    $status: TrainingStatus!
    $sortDirection: ModelSortDirection
    $filter: ModelTrainingLogFilterInput
    $limit: Int
    $nextToken: String
  ) {
    trainingLogsByStatus(
      status: $status
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        owner
        name
        description
        status
        trainingIterations
        lastActivation
        duration
        trainingMeta
        trainingConfig
        workspaceID
        type
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists the runs of one workspace whatever their status. Put status in the filter to narrow it,
 * keeping in mind that it is tested after the read. Compared with the trainingLogs connection
 * inside getWorkspace, which has the same row fields, this query adds a limit, a direction and a
 * token, so it is the one to use for a history table.
 */
export const trainingLogsByWorkspace = `
  query TrainingLogsByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelTrainingLogFilterInput
    $limit: Int
    $nextToken: String
  ) {
    trainingLogsByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        owner
        name
        description
        status
        trainingIterations
        lastActivation
        duration
        trainingMeta
        trainingConfig
        workspaceID
        type
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one batch job with its configuration and output. The agentID and agentVersion pair, and
 * the matching reviewer pair, hold an agent together with a version, so compare both values when
 * grouping results; the agent loaded today by that id may be at another version. The benchmarkID
 * links to a Benchmark record and needs getBenchmark to see its questions.
 */
export const getBatchJobLog = `
  query GetBatchJobLog($id: ID!) {
    getBatchJobLog(id: $id) {
      id
      owner
      name
      description
      status
      duration
      batchMeta
      batchConfig
      batchOutput
      workspaceID
      type
      createdBy
      updatedBy
      benchmarkID
      agentID
      agentVersion
      reviewerAgentID
      reviewerAgentVersion
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over batch jobs with batchOutput in each row, so a few long outputs can fill a page well
 * before the limit is reached. The model name has Log in it, but getWorkspace calls the same rows
 * batchJobs. When only the state of jobs is needed, a narrower selection saves moving the outputs
 * around.
 */
export const listBatchJobLogs = `
  query ListBatchJobLogs(
    $filter: ModelBatchJobLogFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listBatchJobLogs(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        owner
        name
        description
        status
        duration
        batchMeta
        batchConfig
        batchOutput
        workspaceID
        type
        createdBy
        updatedBy
        benchmarkID
        agentID
        agentVersion
        reviewerAgentID
        reviewerAgentVersion
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers batch jobs changed since the last run, with the complete batchOutput and not just what
 * was added. Replace the stored output instead of appending to it, or text would be repeated.
 * Polling this for a running job costs the size of the whole record each time, so choose the
 * interval with the output size in mind.
 */
export const syncBatchJobLogs = `
  query SyncBatchJobLogs(
    $filter: ModelBatchJobLogFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncBatchJobLogs(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        owner
        name
        description
        status
        duration
        batchMeta
        batchConfig
        batchOutput
        workspaceID
        type
        createdBy
        updatedBy
        benchmarkID
        agentID
        agentVersion
        reviewerAgentID
        reviewerAgentVersion
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists the batch jobs of a workspace by key. There is no index argument for an agent or a
 * benchmark, so comparing the runs of one benchmark means a filter on benchmarkID and reading to
 * the last page. A comparison made on the first page alone could leave out runs without any sign
 * of it except a non-null nextToken.
 */
export const batchJobLogsByWorkspace = `
  query BatchJobLogsByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelBatchJobLogFilterInput
    $limit: Int
    $nextToken: String
  ) {
    batchJobLogsByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        owner
        name
        description
        status
        duration
        batchMeta
        batchConfig
        batchOutput
        workspaceID
        type
        createdBy
        updatedBy
        benchmarkID
        agentID
        agentVersion
        reviewerAgentID
        reviewerAgentVersion
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one application log entry, made of a type, an event, a filename and a status. It is a
 * different model from the one behind getLog, which records an action with performedBy and
 * performedAt. An id from one of them finds nothing in the other, so keep track of which list an
 * entry came from.
 */
export const getAppLog = `
  query GetAppLog($id: ID!) {
    getAppLog(id: $id) {
      id
      owner
      type
      filename
      event
      status
      workspaceID
      createdBy
      updatedBy
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over application log entries. Logs tend to grow without a bound set here, so leaving out
 * limit and looping to the end can turn into many requests; set a limit and stop when enough rows
 * are shown. Rows are not sorted by time in a list, so do not present the first page as the most
 * recent activity.
 */
export const listAppLogs = `
  query ListAppLogs(
    $filter: ModelAppLogFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listAppLogs(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        owner
        type
        filename
        event
        status
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Fetches log entries written or changed since lastSync, which keeps an activity panel current
 * without rereading the table. Omitting lastSync on each call would read the full set again. Save
 * the new startedAt only after the pages have been stored; if it is saved first and the run breaks
 * off, the entries on the remaining pages are skipped next time.
 */
export const syncAppLogs = `
  query SyncAppLogs(
    $filter: ModelAppLogFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncAppLogs(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        owner
        type
        filename
        event
        status
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads the application log of one workspace. The paging arguments apply to that workspace's
 * entries, so a busy neighbour does not use up the limit, as it could when a workspaceID filter is
 * put on listAppLogs. For entries about a single file, add a filter on filename and expect some
 * pages to come back short.
 */
export const appLogsByWorkspace = `
  query AppLogsByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelAppLogFilterInput
    $limit: Int
    $nextToken: String
  ) {
    appLogsByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        owner
        type
        filename
        event
        status
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads the usage record of one request: its word, token and sentence counts, the model and output
 * types, and the agent. The srtKey is a stored string that serves as the lookup key of
 * requestsByMonthAndWorkspace. Both creationTime and createdAt are present; use the same one
 * throughout when totals are compared over time.
 */
export const getRequestLog = `
  query GetRequestLog($id: ID!) {
    getRequestLog(id: $id) {
      id
      srtKey
      type
      status
      words
      tokens
      sentences
      artifactsNumber
      modelType
      outputType
      agentID
      workspaceID
      createdBy
      updatedBy
      creationTime
      isFromVelquora
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over usage records of every workspace the caller may read. Totals taken from it are right
 * only after the last page, and a partial sum looks like any other number, so loop until nextToken
 * is null before showing it. For monthly figures, requestsByMonthAndWorkspace reads a much smaller
 * set through its key.
 */
export const listRequestLogs = `
  query ListRequestLogs(
    $filter: ModelRequestLogFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listRequestLogs(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        srtKey
        type
        status
        words
        tokens
        sentences
        artifactsNumber
        modelType
        outputType
        agentID
        workspaceID
        createdBy
        updatedBy
        creationTime
        isFromVelquora
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Collects usage records since the last run, so running totals can be updated without rereading
 * the table. Add the counts of a record once: if a record with a known id comes back, subtract its
 * former numbers before adding the new ones. For example, a row that goes from 100 to 120 tokens
 * raises the total by 20 and not by 120.
 */
export const syncRequestLogs = `
  query SyncRequestLogs(
    $filter: ModelRequestLogFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncRequestLogs(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        srtKey
        type
        status
        words
        tokens
        sentences
        artifactsNumber
        modelType
        outputType
        agentID
        workspaceID
        createdBy
        updatedBy
        creationTime
        isFromVelquora
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Takes a single srtKey string and no separate month or workspace argument, in spite of its name.
 * The caller has to supply the string exactly as it was stored on the records; a difference in
 * format gives an empty page and no error. When a monthly figure is unexpectedly zero, compare the
 * key sent with the srtKey of a record read through requestLogsByWorkspace.
 */
export const requestsByMonthAndWorkspace = `
  query RequestsByMonthAndWorkspace(
    $srtKey: String!
    $sortDirection: ModelSortDirection
    $filter: ModelRequestLogFilterInput
    $limit: Int
    $nextToken: String
  ) {
    requestsByMonthAndWorkspace(
      srtKey: $srtKey
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        srtKey
        type
        status
        words
        tokens
        sentences
        artifactsNumber
        modelType
        outputType
        agentID
        workspaceID
        createdBy
        updatedBy
        creationTime
        isFromVelquora
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists a workspace's usage records by workspaceID over its whole history. A period can only be
 * expressed through the filter, for example on creationTime, so older records are read before they
 * are dropped. For one month use requestsByMonthAndWorkspace, whose key limits the read itself.
 * The fields are the same in both, so the summing code can be shared.
 */
export const requestLogsByWorkspace = `
  query RequestLogsByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelRequestLogFilterInput
    $limit: Int
    $nextToken: String
  ) {
    requestLogsByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        srtKey
        type
        status
        words
        tokens
        sentences
        artifactsNumber
        modelType
        outputType
        agentID
        workspaceID
        createdBy
        updatedBy
        creationTime
        isFromVelquora
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one generated output with its prompt and the feedback given on it. The content and prompt
 * fields have companions, t_content and t_prompt, selected as separate values. The human feedback
 * fields and the admin ones, adminResolution and adminChecked, are independent, so a record may
 * have been rated by a user and still be waiting for an admin decision.
 */
export const getOutputStream = `
  query GetOutputStream($id: ID!) {
    getOutputStream(id: $id) {
      id
      content
      t_content
      prompt
      t_prompt
      workspaceID
      type
      status
      humanFeedback
      humanFeedbackComment
      humanFeedbackType
      humanFeedbackSubType
      humanFeedbackProvidedBy
      adminResolution
      adminChecked
      autoTune
      scoring
      metadata
      createdBy
      updatedBy
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over generated outputs with the full text of content and prompt in each row, which makes
 * for large responses. To collect rated outputs, streamsByWorkspace takes humanFeedback as a key
 * condition and avoids pulling the unrated ones. Use this list when outputs are wanted without
 * regard to workspace or rating.
 */
export const listOutputStreams = `
  query ListOutputStreams(
    $filter: ModelOutputStreamFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listOutputStreams(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        content
        t_content
        prompt
        t_prompt
        workspaceID
        type
        status
        humanFeedback
        humanFeedbackComment
        humanFeedbackType
        humanFeedbackSubType
        humanFeedbackProvidedBy
        adminResolution
        adminChecked
        autoTune
        scoring
        metadata
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers outputs that are new or changed since lastSync. A rating or an admin decision changes
 * the record, so an old output comes back in full when somebody rates it; order a list by
 * createdAt and not by arrival, or old texts would jump to the top. The whole row replaces the
 * earlier one.
 */
export const syncOutputStreams = `
  query SyncOutputStreams(
    $filter: ModelOutputStreamFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncOutputStreams(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        content
        t_content
        prompt
        t_prompt
        workspaceID
        type
        status
        humanFeedback
        humanFeedbackComment
        humanFeedbackType
        humanFeedbackSubType
        humanFeedbackProvidedBy
        adminResolution
        adminChecked
        autoTune
        scoring
        metadata
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads a workspace's outputs, optionally by rating. The humanFeedback variable is a string key
 * condition such as { eq: value }, not a plain string, and it acts on the index before the filter
 * does. DynamoDB leaves records without the sort key out of an index, so an output with no
 * humanFeedback stored does not appear here even when the condition is omitted; listOutputStreams
 * can still return it.
 */
export const streamsByWorkspace = `
  query StreamsByWorkspace(
    $workspaceID: ID!
    $humanFeedback: ModelStringKeyConditionInput
    $sortDirection: ModelSortDirection
    $filter: ModelOutputStreamFilterInput
    $limit: Int
    $nextToken: String
  ) {
    streamsByWorkspace(
      workspaceID: $workspaceID
      humanFeedback: $humanFeedback
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        content
        t_content
        prompt
        t_prompt
        workspaceID
        type
        status
        humanFeedback
        humanFeedbackComment
        humanFeedbackType
        humanFeedbackSubType
        humanFeedbackProvidedBy
        adminResolution
        adminChecked
        autoTune
        scoring
        metadata
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Returns one folder although the name is plural, because the model itself is called Folders. The
 * parent field holds the place in the hierarchy as a plain value and no subfolders are selected.
 * To show a path, follow parent upwards with repeated reads, or work on the set loaded by
 * foldersByWorkspaceID, and guard against a folder that leads back to itself.
 */
export const getFolders = `
  query GetFolders($id: ID!) {
    getFolders(id: $id) {
      id
      owner
      name
      description
      emoji
      status
      parent
      workspaceID
      createdBy
      updatedBy
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over folders of any workspace. The filter type is ModelFoldersFilterInput, again with the
 * plural model name. Since a child can come on an earlier page than its parent, index the rows by
 * id first and attach them to each other once nextToken is null; building the tree page by page
 * would leave gaps.
 */
export const listFolders = `
  query ListFolders(
    $filter: ModelFoldersFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listFolders(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        owner
        name
        description
        emoji
        status
        parent
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Fetches folders created, renamed, moved or removed since the last run. Moving a folder changes
 * its own parent value, and the folders below it still point to the same id, so expect one changed
 * record and not the whole branch. Removal works the same way for the query: check the local
 * children of a deleted folder instead of waiting for them in the delta.
 */
export const syncFolders = `
  query SyncFolders(
    $filter: ModelFoldersFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncFolders(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        owner
        name
        description
        emoji
        status
        parent
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists a workspace's folders; unlike most of the related queries its name ends in WorkspaceID,
 * which counts when the response key is typed by hand. No parent argument exists, so one level of
 * the tree cannot be read through the key. Load the complete set and group it by parent, which
 * also makes opening a branch free of further calls.
 */
export const foldersByWorkspaceID = `
  query FoldersByWorkspaceID(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelFoldersFilterInput
    $limit: Int
    $nextToken: String
  ) {
    foldersByWorkspaceID(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        owner
        name
        description
        emoji
        status
        parent
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one dictionary entry: a source text and a target text with their languages. The direction
 * is fixed by sourceLanguage and targetLanguage, so an entry from one language to another does not
 * also stand for the reverse. The pos field is a stored value returned as it is, without
 * explanation in the query.
 */
export const getDictionaryItem = `
  query GetDictionaryItem($id: ID!) {
    getDictionaryItem(id: $id) {
      id
      owner
      sourceLanguage
      targetLanguage
      sourceText
      targetText
      workspaceID
      pos
      description
      createdBy
      updatedBy
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over dictionary entries. When entries are loaded for lookups, build the key from both
 * languages and the source text: with the text alone, the same word with two target languages
 * would overwrite itself and one translation would be lost. Skip rows whose _deleted flag is set
 * before filling such a map.
 */
export const listDictionaryItems = `
  query ListDictionaryItems(
    $filter: ModelDictionaryItemFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listDictionaryItems(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        owner
        sourceLanguage
        targetLanguage
        sourceText
        targetText
        workspaceID
        pos
        description
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers dictionary entries changed since lastSync. If sourceText or a language was edited, a
 * lookup map keyed on those values still holds the entry under its former key; find the old copy
 * by id, remove its key, and only then add the new one. The same step with no addition handles
 * deleted entries.
 */
export const syncDictionaryItems = `
  query SyncDictionaryItems(
    $filter: ModelDictionaryItemFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncDictionaryItems(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        owner
        sourceLanguage
        targetLanguage
        sourceText
        targetText
        workspaceID
        pos
        description
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists the dictionary of one workspace by key. A language pair can be given only through the
 * filter, so a large dictionary is still read in full for each pair; loading it once and splitting
 * it in memory is better when several pairs are used. Follow nextToken to the end, because a
 * missing page would look like untranslated words.
 */
export const dictionaryItemsByWorkspaceID = `
  query DictionaryItemsByWorkspaceID(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelDictionaryItemFilterInput
    $limit: Int
    $nextToken: String
  ) {
    dictionaryItemsByWorkspaceID(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        owner
        sourceLanguage
        targetLanguage
        sourceText
        targetText
        workspaceID
        pos
        description
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Loads a chat and the first default-sized page of its messages, in the same message fields as
 * getChatMessage. For a long conversation messages.nextToken is set; go on with messagesByChat,
 * which takes a limit and an order. The chat's status is an object, so the state is
 * chat.status.status, next to lastUpdated, while each message has a plain status. The ids for
 * documents, customers, projects and canvas are not expanded.
 */
export const getChat = `
  query GetChat($id: ID!) {
    getChat(id: $id) {
      id
      owner
      name
      description
      status {
        status
        lastUpdated
      }
      workspaceID
      creationTime
      createdBy
      updatedBy
      visibility
      isAIReplying
      activeMessageForAI
      messages {
        items {
          id
          role
          chatID
          text
          t_text
          t_text_summary
          createdAt
          creationTime
          updatedAt
          scoring
          embeddingId
          humanFeedback
          humanFeedbackComment
          humanFeedbackType
          humanFeedbackSubType
          humanFeedbackProvidedBy
          adminResolution
          prevMessage
          prevMessagePosEq
          prevMessageNegEq
          correctContext
          correctAnswer
          adminChecked
          autoTune
          userID
          agentID
          humanFeedbackForInstruction
          images
          audios
          videos
          files
          imagesText
          audiosText
          videosText
          filesText
          isAI
          messageType
          status
          metadata
          callbackMetadata
          workspaceID
          _version
          _deleted
          _lastChangedAt
        }
        nextToken
        startedAt
      }
      chatHistory
      topics
      documentId
      primaryRole
      primaryAgent
      plannerAgent
      forcePlannerStop
      allowMultipleRoles
      handedOffToHuman
      roles
      language
      summary
      caseId
      customerId
      caseInfo
      customerInfo
      projectId
      projectInfo
      genericEntityId
      genericEntityInfo
      metadata
      userFeedbackOnSteps
      channelSettings
      sourceJobID
      canvasID
      canvasOperations
      canvasLastChangesetID
      canvasLastChangesetTimestamp
      externalParticipantId
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over chats without their messages: the messages key holds nextToken and startedAt and no
 * items, so it cannot be used to show a preview or a count. The chatHistory and summary fields are
 * selected, though, and belong to the chat record. Pick a chat from this list and then load its
 * messages with messagesByChat.
 */
export const listChats = `
  query ListChats(
    $filter: ModelChatFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listChats(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        owner
        name
        description
        status {
          status
          lastUpdated
        }
        workspaceID
        creationTime
        createdBy
        updatedBy
        visibility
        isAIReplying
        activeMessageForAI
        messages {
          nextToken
          startedAt
        }
        chatHistory
        topics
        documentId
        primaryRole
        primaryAgent
        plannerAgent
        forcePlannerStop
        allowMultipleRoles
        handedOffToHuman
        roles
        language
        summary
        caseId
        customerId
        caseInfo
        customerInfo
        projectId
        projectInfo
        genericEntityId
        genericEntityInfo
        metadata
        userFeedbackOnSteps
        channelSettings
        sourceJobID
        canvasID
        canvasOperations
        canvasLastChangesetID
        canvasLastChangesetTimestamp
        externalParticipantId
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers changed chats, again without message rows. A new message is a record of its own, so a
 * client that shows conversations needs syncChatMessages beside this query and should not take an
 * unchanged chat to mean that nothing was said. Flags such as isAIReplying show the value at the
 * time of the read and can be out of date by the next sync.
 */
export const syncChats = `
  query SyncChats(
    $filter: ModelChatFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncChats(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        owner
        name
        description
        status {
          status
          lastUpdated
        }
        workspaceID
        creationTime
        createdBy
        updatedBy
        visibility
        isAIReplying
        activeMessageForAI
        messages {
          nextToken
          startedAt
        }
        chatHistory
        topics
        documentId
        primaryRole
        primaryAgent
        plannerAgent
        forcePlannerStop
        allowMultipleRoles
        handedOffToHuman
        roles
        language
        summary
        caseId
        customerId
        caseInfo
        customerInfo
        projectId
        projectInfo
        genericEntityId
        genericEntityInfo
        metadata
        userFeedbackOnSteps
        channelSettings
        sourceJobID
        canvasID
        canvasOperations
        canvasLastChangesetID
        canvasLastChangesetTimestamp
        externalParticipantId
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads a workspace's chats with creationTime as an optional integer range on the index. The
 * condition is an object: { between: [1000, 2000] } includes both ends, and { gt: 2000 } starts
 * after the second. Use DESC to get the newest chats first, so a limit of 20 gives the latest 20
 * before any filter. A filter on visibility or createdBy is applied later and can shrink that
 * number.
 */
export const chatsByWorkspace = `
  query ChatsByWorkspace(
    $workspaceID: ID!
    $creationTime: ModelIntKeyConditionInput
    $sortDirection: ModelSortDirection
    $filter: ModelChatFilterInput
    $limit: Int
    $nextToken: String
  ) {
    chatsByWorkspace(
      workspaceID: $workspaceID
      creationTime: $creationTime
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        owner
        name
        description
        status {
          status
          lastUpdated
        }
        workspaceID
        creationTime
        createdBy
        updatedBy
        visibility
        isAIReplying
        activeMessageForAI
        messages {
          nextToken
          startedAt
        }
        chatHistory
        topics
        documentId
        primaryRole
        primaryAgent
        plannerAgent
        forcePlannerStop
        allowMultipleRoles
        handedOffToHuman
        roles
        language
        summary
        caseId
        customerId
        caseInfo
        customerInfo
        projectId
        projectInfo
        genericEntityId
        genericEntityInfo
        metadata
        userFeedbackOnSteps
        channelSettings
        sourceJobID
        canvasID
        canvasOperations
        canvasLastChangesetID
        canvasLastChangesetTimestamp
        externalParticipantId
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Finds chats by the identifier of an outside participant, for instance when an incoming message
 * has to be tied to an existing conversation. The name is singular, yet one participant may have
 * several chats, and the workspace is not part of the key. Check workspaceID on the items, and
 * settle which chat to continue, before adding to one. An empty page means no chat with that
 * identifier was found.
 */
export const chatByExternalParticipantId = `
  query ChatByExternalParticipantId(
    $externalParticipantId: String!
    $sortDirection: ModelSortDirection
    $filter: ModelChatFilterInput
    $limit: Int
    $nextToken: String
  ) {
    chatByExternalParticipantId(
      externalParticipantId: $externalParticipantId
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        owner
        name
        description
        status {
          status
          lastUpdated
        }
        workspaceID
        creationTime
        createdBy
        updatedBy
        visibility
        isAIReplying
        activeMessageForAI
        messages {
          nextToken
          startedAt
        }
        chatHistory
        topics
        documentId
        primaryRole
        primaryAgent
        plannerAgent
        forcePlannerStop
        allowMultipleRoles
        handedOffToHuman
        roles
        language
        summary
        caseId
        customerId
        caseInfo
        customerInfo
        projectId
        projectInfo
        genericEntityId
        genericEntityInfo
        metadata
        userFeedbackOnSteps
        channelSettings
        sourceJobID
        canvasID
        canvasOperations
        canvasLastChangesetID
        canvasLastChangesetTimestamp
        externalParticipantId
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one stored prompt with its scope, style and domain. The interpolationString is the text
 * with places to fill in, while promptPlaceholder is a separate field; the query returns both raw
 * and fills in nothing. These records are not the prompts inside a workspace's
 * customGenerationConfig, which are embedded objects without an id and cannot be fetched one at a
 * time.
 */
export const getCustomPrompt = `
  query GetCustomPrompt($id: ID!) {
    getCustomPrompt(id: $id) {
      id
      type
      scope
      style
      domain
      label
      promptLength
      promptPlaceholder
      interpolationString
      availableToAgents
      workspaceID
      createdBy
      updatedBy
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over stored prompts. The availableToAgents flag is returned but not applied, so a list
 * meant for agents has to test it in the filter or afterwards. Its value may be null on a record,
 * and a filter for true leaves such records out, just as it leaves out those set to false.
 */
export const listCustomPrompts = `
  query ListCustomPrompts(
    $filter: ModelCustomPromptFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listCustomPrompts(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        type
        scope
        style
        domain
        label
        promptLength
        promptPlaceholder
        interpolationString
        availableToAgents
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers stored prompts changed since lastSync. An edited interpolationString replaces the
 * former text with no earlier wording in the record, so keep a copy beforehand if a comparison is
 * to be shown. Cron jobs refer to a prompt by customPromptID, which stays the same through edits,
 * so they need no change in the local copy.
 */
export const syncCustomPrompts = `
  query SyncCustomPrompts(
    $filter: ModelCustomPromptFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncCustomPrompts(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        type
        scope
        style
        domain
        label
        promptLength
        promptPlaceholder
        interpolationString
        availableToAgents
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists the prompts of one workspace, the same rows as the workspaceCustomPrompts connection in
 * getWorkspace, with paging under the caller's control. Scope, style and domain are not keys. For
 * a picker with three drop-downs, read the set once and narrow it in memory, instead of sending a
 * new filter with each choice.
 */
export const customPromptsByWorkspace = `
  query CustomPromptsByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelCustomPromptFilterInput
    $limit: Int
    $nextToken: String
  ) {
    customPromptsByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        type
        scope
        style
        domain
        label
        promptLength
        promptPlaceholder
        interpolationString
        availableToAgents
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Loads a scheduled job with its four settings objects. The startDate and endDate fields occur
 * twice, at the top level and inside schedule, as separate values, so read and write the pair that
 * is meant. The timezone sits outside schedule although it is needed to interpret the hour and
 * minute. The nextRunAt and lastRunAt values are stored, not worked out by this query. Getting
 * jobs through getWorkspace leaves the settings objects out.
 */
export const getCronJob = `
  query GetCronJob($id: ID!) {
    getCronJob(id: $id) {
      id
      name
      description
      forcedPrompt
      agentID
      customPromptID
      workspaceID
      schedule {
        frequency
        interval
        cronExpression
        dayOfWeek
        dayOfMonth
        hour
        minute
        startDate
        endDate
      }
      timezone
      isActive
      lastRunAt
      nextRunAt
      status
      executionConfig {
        timeout
        maxDuration
        priority
        inputParameters
        outputFormat
        webhookUrl
        webhookHeaders
      }
      notificationConfig {
        onSuccess
        onFailure
        onStart
        emailRecipients
        communicationServiceID
      }
      retryConfig {
        maxRetries
        retryInterval
        backoffMultiplier
        maxRetryInterval
      }
      metadata
      startDate
      endDate
      createdBy
      updatedBy
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over scheduled jobs with schedule, execution, notification and retry settings included, so
 * a row can go straight into an edit form. Inactive jobs are returned too; test isActive before
 * counting what will run. The jobs do not come in order of nextRunAt, so a timetable view must
 * sort them after the last page.
 */
export const listCronJobs = `
  query ListCronJobs(
    $filter: ModelCronJobFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listCronJobs(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        name
        description
        forcedPrompt
        agentID
        customPromptID
        workspaceID
        schedule {
          frequency
          interval
          cronExpression
          dayOfWeek
          dayOfMonth
          hour
          minute
          startDate
          endDate
        }
        timezone
        isActive
        lastRunAt
        nextRunAt
        status
        executionConfig {
          timeout
          maxDuration
          priority
          inputParameters
          outputFormat
          webhookUrl
          webhookHeaders
        }
        notificationConfig {
          onSuccess
          onFailure
          onStart
          emailRecipients
          communicationServiceID
        }
        retryConfig {
          maxRetries
          retryInterval
          backoffMultiplier
          maxRetryInterval
        }
        metadata
        startDate
        endDate
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers jobs changed since lastSync. A run that updates lastRunAt, nextRunAt or status changes
 * the record, so frequent jobs can return in each delta although nobody edited them. Do not reload
 * an open edit form just because a job is present; compare the settings objects first, or unsaved
 * input would be lost for a mere timestamp.
 */
export const syncCronJobs = `
  query SyncCronJobs(
    $filter: ModelCronJobFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncCronJobs(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        name
        description
        forcedPrompt
        agentID
        customPromptID
        workspaceID
        schedule {
          frequency
          interval
          cronExpression
          dayOfWeek
          dayOfMonth
          hour
          minute
          startDate
          endDate
        }
        timezone
        isActive
        lastRunAt
        nextRunAt
        status
        executionConfig {
          timeout
          maxDuration
          priority
          inputParameters
          outputFormat
          webhookUrl
          webhookHeaders
        }
        notificationConfig {
          onSuccess
          onFailure
          onStart
          emailRecipients
          communicationServiceID
        }
        retryConfig {
          maxRetries
          retryInterval
          backoffMultiplier
          maxRetryInterval
        }
        metadata
        startDate
        endDate
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists the jobs bound to one agent. Run it before removing an agent, to see what still refers to
 * it, and read to the last page so that no job is missed. The index key is agentID alone; isActive
 * is a filter matter, and inactive jobs are worth seeing in that check because they can be
 * switched on again.
 */
export const cronJobsByAgent = `
  query CronJobsByAgent(
    $agentID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelCronJobFilterInput
    $limit: Int
    $nextToken: String
  ) {
    cronJobsByAgent(
      agentID: $agentID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        description
        forcedPrompt
        agentID
        customPromptID
        workspaceID
        schedule {
          frequency
          interval
          cronExpression
          dayOfWeek
          dayOfMonth
          hour
          minute
          startDate
          endDate
        }
        timezone
        isActive
        lastRunAt
        nextRunAt
        status
        executionConfig {
          timeout
          maxDuration
          priority
          inputParameters
          outputFormat
          webhookUrl
          webhookHeaders
        }
        notificationConfig {
          onSuccess
          onFailure
          onStart
          emailRecipients
          communicationServiceID
        }
        retryConfig {
          maxRetries
          retryInterval
          backoffMultiplier
          maxRetryInterval
        }
        metadata
        startDate
        endDate
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists the jobs that use one stored prompt. The variable is customPromptID, not promptID,
 * following the record field. Jobs whose text is given in forcedPrompt with no customPromptID have
 * no entry under this key, so an empty answer means no job refers to the stored prompt, and does
 * not say that a similar text is unused.
 */
export const cronJobsByPrompt = `
  query CronJobsByPrompt(
    $customPromptID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelCronJobFilterInput
    $limit: Int
    $nextToken: String
  ) {
    cronJobsByPrompt(
      customPromptID: $customPromptID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        description
        forcedPrompt
        agentID
        customPromptID
        workspaceID
        schedule {
          frequency
          interval
          cronExpression
          dayOfWeek
          dayOfMonth
          hour
          minute
          startDate
          endDate
        }
        timezone
        isActive
        lastRunAt
        nextRunAt
        status
        executionConfig {
          timeout
          maxDuration
          priority
          inputParameters
          outputFormat
          webhookUrl
          webhookHeaders
        }
        notificationConfig {
          onSuccess
          onFailure
          onStart
          emailRecipients
          communicationServiceID
        }
        retryConfig {
          maxRetries
          retryInterval
          backoffMultiplier
          maxRetryInterval
        }
        metadata
        startDate
        endDate
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists the jobs of a workspace with their settings objects, which the cronJobs connection in
 * getWorkspace leaves out. Use this query for a page that shows frequency or retry settings, even
 * when the workspace has already been loaded. Narrowing to one agent is better done with
 * cronJobsByAgent than with a filter here.
 */
export const cronJobsByWorkspace = `
  query CronJobsByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelCronJobFilterInput
    $limit: Int
    $nextToken: String
  ) {
    cronJobsByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        description
        forcedPrompt
        agentID
        customPromptID
        workspaceID
        schedule {
          frequency
          interval
          cronExpression
          dayOfWeek
          dayOfMonth
          hour
          minute
          startDate
          endDate
        }
        timezone
        isActive
        lastRunAt
        nextRunAt
        status
        executionConfig {
          timeout
          maxDuration
          priority
          inputParameters
          outputFormat
          webhookUrl
          webhookHeaders
        }
        notificationConfig {
          onSuccess
          onFailure
          onStart
          emailRecipients
          communicationServiceID
        }
        retryConfig {
          maxRetries
          retryInterval
          backoffMultiplier
          maxRetryInterval
        }
        metadata
        startDate
        endDate
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Matches nextRunAt exactly: it is the index key, a non-null AWSDateTime, and not the start of a
 * range. A job due one second later is not returned, so a scheduler using it has to ask for the
 * same rounded instant that was stored. The workspaceID is an optional key condition such as { eq:
 * id }; without it, jobs of several workspaces may come back together. A span of time needs a
 * filter in another query.
 */
export const cronJobsByNextRun = `
  query CronJobsByNextRun(
    $nextRunAt: AWSDateTime!
    $workspaceID: ModelIDKeyConditionInput
    $sortDirection: ModelSortDirection
    $filter: ModelCronJobFilterInput
    $limit: Int
    $nextToken: String
  ) {
    cronJobsByNextRun(
      nextRunAt: $nextRunAt
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        description
        forcedPrompt
        agentID
        customPromptID
        workspaceID
        schedule {
          frequency
          interval
          cronExpression
          dayOfWeek
          dayOfMonth
          hour
          minute
          startDate
          endDate
        }
        timezone
        isActive
        lastRunAt
        nextRunAt
        status
        executionConfig {
          timeout
          maxDuration
          priority
          inputParameters
          outputFormat
          webhookUrl
          webhookHeaders
        }
        notificationConfig {
          onSuccess
          onFailure
          onStart
          emailRecipients
          communicationServiceID
        }
        retryConfig {
          maxRetries
          retryInterval
          backoffMultiplier
          maxRetryInterval
        }
        metadata
        startDate
        endDate
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads an environment that stores code: its instructions, script, secrets field and libraries. It
 * is the model with Code in its name, and getCustomExecutionEnvironment reads the other one, which
 * has an ip and port. The isTemplate and hardcodedScript fields tell nothing about execution by
 * themselves; the query returns the definition and runs nothing. customExecutionSecrets is
 * selected, so keep the result out of logs.
 */
export const getCustomCodeExecutionEnvironment = `
  query GetCustomCodeExecutionEnvironment($id: ID!) {
    getCustomCodeExecutionEnvironment(id: $id) {
      id
      name
      description
      functionName
      availableLibraries
      customExecutionInstructions
      customExecutionCode
      customExecutionSecrets
      staticDocs
      allowExternalAPI
      hardcodedScript
      isTemplate
      workspaceID
      createdBy
      updatedBy
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over code environments, with the script and customExecutionSecrets in each row. Templates
 * and ordinary environments come back mixed; filter on isTemplate to separate them. The response
 * key is long and one word away from that of the other environment model, so a wrong import shows
 * up as undefined data and not as a type error when the response is untyped.
 */
export const listCustomCodeExecutionEnvironments = `
  query ListCustomCodeExecutionEnvironments(
    $filter: ModelCustomCodeExecutionEnvironmentFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listCustomCodeExecutionEnvironments(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        description
        functionName
        availableLibraries
        customExecutionInstructions
        customExecutionCode
        customExecutionSecrets
        staticDocs
        allowExternalAPI
        hardcodedScript
        isTemplate
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers code environments changed since lastSync. A changed customExecutionCode arrives with
 * its new customExecutionInstructions in one record, so replace both at once; a new script next to
 * old instructions would mislead whoever reads them. AgentFunction records refer to an environment
 * by codeExecutionEnvironmentID and are not resent when the environment changes.
 */
export const syncCustomCodeExecutionEnvironments = `
  query SyncCustomCodeExecutionEnvironments(
    $filter: ModelCustomCodeExecutionEnvironmentFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncCustomCodeExecutionEnvironments(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        name
        description
        functionName
        availableLibraries
        customExecutionInstructions
        customExecutionCode
        customExecutionSecrets
        staticDocs
        allowExternalAPI
        hardcodedScript
        isTemplate
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists the code environments of one workspace. A template stored under another workspace is not
 * found by this key, even with isTemplate set, so a gallery of shared templates needs a different
 * read. To resolve the codeExecutionEnvironmentID of several functions, load these pages once and
 * index them by id, which saves a request for each function.
 */
export const customCodeExecutionEnvironmentsByWorkspace = `
  query CustomCodeExecutionEnvironmentsByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelCustomCodeExecutionEnvironmentFilterInput
    $limit: Int
    $nextToken: String
  ) {
    customCodeExecutionEnvironmentsByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        description
        functionName
        availableLibraries
        customExecutionInstructions
        customExecutionCode
        customExecutionSecrets
        staticDocs
        allowExternalAPI
        hardcodedScript
        isTemplate
        workspaceID
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one message with its text, attachments and review data. The attachment groups images,
 * audios, videos and files have text partners such as imagesText, returned as separate fields.
 * prevMessage is a plain value, so the message before it is not included. chatID leads back to the
 * conversation, while userID and agentID are both selected; use isAI or role, and not the presence
 * of an id, to tell who wrote it.
 */
export const getChatMessage = `
  query GetChatMessage($id: ID!) {
    getChatMessage(id: $id) {
      id
      role
      chatID
      text
      t_text
      t_text_summary
      createdAt
      creationTime
      updatedAt
      scoring
      embeddingId
      humanFeedback
      humanFeedbackComment
      humanFeedbackType
      humanFeedbackSubType
      humanFeedbackProvidedBy
      adminResolution
      prevMessage
      prevMessagePosEq
      prevMessageNegEq
      correctContext
      correctAnswer
      adminChecked
      autoTune
      userID
      agentID
      humanFeedbackForInstruction
      images
      audios
      videos
      files
      imagesText
      audiosText
      videosText
      filesText
      isAI
      messageType
      status
      metadata
      callbackMetadata
      workspaceID
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over messages from any chat, in no conversation order. It should not be used to draw a
 * chat, because neighbouring rows can belong to different conversations; messagesByChat exists for
 * that. It fits exports, where each row stands by itself and the chatID is kept with it. The
 * records are wide, so expect pages that stop short of the limit.
 */
export const listChatMessages = `
  query ListChatMessages(
    $filter: ModelChatMessageFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listChatMessages(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        role
        chatID
        text
        t_text
        t_text_summary
        createdAt
        creationTime
        updatedAt
        scoring
        embeddingId
        humanFeedback
        humanFeedbackComment
        humanFeedbackType
        humanFeedbackSubType
        humanFeedbackProvidedBy
        adminResolution
        prevMessage
        prevMessagePosEq
        prevMessageNegEq
        correctContext
        correctAnswer
        adminChecked
        autoTune
        userID
        agentID
        humanFeedbackForInstruction
        images
        audios
        videos
        files
        imagesText
        audiosText
        videosText
        filesText
        isAI
        messageType
        status
        metadata
        callbackMetadata
        workspaceID
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers new and changed messages since lastSync. Edits, scores and feedback bring an old
 * message back, so place it by creationTime inside its chat and do not add it at the end. A reply
 * that is still being written may return several times with a longer text; each copy is complete,
 * and the one with the highest _version is the one to keep.
 */
export const syncChatMessages = `
  query SyncChatMessages(
    $filter: ModelChatMessageFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncChatMessages(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        role
        chatID
        text
        t_text
        t_text_summary
        createdAt
        creationTime
        updatedAt
        scoring
        embeddingId
        humanFeedback
        humanFeedbackComment
        humanFeedbackType
        humanFeedbackSubType
        humanFeedbackProvidedBy
        adminResolution
        prevMessage
        prevMessagePosEq
        prevMessageNegEq
        correctContext
        correctAnswer
        adminChecked
        autoTune
        userID
        agentID
        humanFeedbackForInstruction
        images
        audios
        videos
        files
        imagesText
        audiosText
        videosText
        filesText
        isAI
        messageType
        status
        metadata
        callbackMetadata
        workspaceID
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one chat's messages along the creationTime index, the query to use for showing a
 * conversation. For the latest part ask for DESC with a limit, then reverse the rows: with a limit
 * of 20 the first item is the newest and the twentieth the oldest of the page. The next nextToken
 * leads further back. To load just what is newer than a known message, pass { gt: itsCreationTime
 * }.
 */
export const messagesByChat = `
  query MessagesByChat(
    $chatID: ID!
    $creationTime: ModelIntKeyConditionInput
    $sortDirection: ModelSortDirection
    $filter: ModelChatMessageFilterInput
    $limit: Int
    $nextToken: String
  ) {
    messagesByChat(
      chatID: $chatID
      creationTime: $creationTime
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        role
        chatID
        text
        t_text
        t_text_summary
        createdAt
        creationTime
        updatedAt
        scoring
        embeddingId
        humanFeedback
        humanFeedbackComment
        humanFeedbackType
        humanFeedbackSubType
        humanFeedbackProvidedBy
        adminResolution
        prevMessage
        prevMessagePosEq
        prevMessageNegEq
        correctContext
        correctAnswer
        adminChecked
        autoTune
        userID
        agentID
        humanFeedbackForInstruction
        images
        audios
        videos
        files
        imagesText
        audiosText
        videosText
        filesText
        isAI
        messageType
        status
        metadata
        callbackMetadata
        workspaceID
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists an agent's messages ordered by updatedAt, not by creation. Rating or editing an old
 * message therefore moves it among the latest, and a row can change its place while pages are
 * being read. The condition is a string key condition, and timestamps in one ISO format compare
 * correctly as text, so between and gt work as time ranges if the bounds use that same format.
 */
export const messagesByAgent = `
  query MessagesByAgent(
    $agentID: ID!
    $updatedAt: ModelStringKeyConditionInput
    $sortDirection: ModelSortDirection
    $filter: ModelChatMessageFilterInput
    $limit: Int
    $nextToken: String
  ) {
    messagesByAgent(
      agentID: $agentID
      updatedAt: $updatedAt
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        role
        chatID
        text
        t_text
        t_text_summary
        createdAt
        creationTime
        updatedAt
        scoring
        embeddingId
        humanFeedback
        humanFeedbackComment
        humanFeedbackType
        humanFeedbackSubType
        humanFeedbackProvidedBy
        adminResolution
        prevMessage
        prevMessagePosEq
        prevMessageNegEq
        correctContext
        correctAnswer
        adminChecked
        autoTune
        userID
        agentID
        humanFeedbackForInstruction
        images
        audios
        videos
        files
        imagesText
        audiosText
        videosText
        filesText
        isAI
        messageType
        status
        metadata
        callbackMetadata
        workspaceID
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Collects a workspace's messages by their feedback value, as a basis for review lists. Pass
 * humanFeedback as { eq: value }. In DynamoDB a record without the sort key is not in the index,
 * so messages nobody rated are left out even with no condition given, and the total found here is
 * not the number of messages in the workspace. Test adminChecked in the filter to find ratings
 * still open.
 */
export const messagesByWorkspace = `
  query MessagesByWorkspace(
    $workspaceID: ID!
    $humanFeedback: ModelStringKeyConditionInput
    $sortDirection: ModelSortDirection
    $filter: ModelChatMessageFilterInput
    $limit: Int
    $nextToken: String
  ) {
    messagesByWorkspace(
      workspaceID: $workspaceID
      humanFeedback: $humanFeedback
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        role
        chatID
        text
        t_text
        t_text_summary
        createdAt
        creationTime
        updatedAt
        scoring
        embeddingId
        humanFeedback
        humanFeedbackComment
        humanFeedbackType
        humanFeedbackSubType
        humanFeedbackProvidedBy
        adminResolution
        prevMessage
        prevMessagePosEq
        prevMessageNegEq
        correctContext
        correctAnswer
        adminChecked
        autoTune
        userID
        agentID
        humanFeedbackForInstruction
        images
        audios
        videos
        files
        imagesText
        audiosText
        videosText
        filesText
        isAI
        messageType
        status
        metadata
        callbackMetadata
        workspaceID
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one messaging channel setup: provider, channel, sender and config. The senderid field is
 * written in lower case and is separate from fromNumber; which of the two applies is left to the
 * code that sends. The isActive flag is data only: the query returns an inactive service as well,
 * so test it before using the service to send anything.
 */
export const getCommunicationService = `
  query GetCommunicationService($id: ID!) {
    getCommunicationService(id: $id) {
      id
      workspaceID
      name
      description
      channel
      provider
      senderid
      fromNumber
      tokenSecret
      isActive
      config
      createdBy
      updatedBy
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over channel setups, active or not, with tokenSecret in the selection. A filter on channel
 * and isActive gives the usable ones of a kind, but it says nothing about which workspace they
 * belong to, so add workspaceID or use the workspace query. Taking the first match without that
 * check could send through another workspace's sender.
 */
export const listCommunicationServices = `
  query ListCommunicationServices(
    $filter: ModelCommunicationServiceFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listCommunicationServices(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        workspaceID
        name
        description
        channel
        provider
        senderid
        fromNumber
        tokenSecret
        isActive
        config
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers channel setups changed since lastSync. Switching a service off sets isActive and keeps
 * the record, whereas deleting it sets _deleted; a local copy has to respect both, because a
 * service can be undeleted and inactive. Changed credentials come with the same record, so drop
 * any client object built from the earlier version.
 */
export const syncCommunicationServices = `
  query SyncCommunicationServices(
    $filter: ModelCommunicationServiceFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncCommunicationServices(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        workspaceID
        name
        description
        channel
        provider
        senderid
        fromNumber
        tokenSecret
        isActive
        config
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * The field in the schema starts with a capital C, so the page is at
 * data.CommunicationServicesByWorkspace while the constant starts in lower case. The agent record
 * also has a communicationServices field, but that is a leaf on the agent, and this query returns
 * the full service records. Match the two through id when showing which channels an agent may use.
 */
export const communicationServicesByWorkspace = `
  query CommunicationServicesByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelCommunicationServiceFilterInput
    $limit: Int
    $nextToken: String
  ) {
    CommunicationServicesByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        workspaceID
        name
        description
        channel
        provider
        senderid
        fromNumber
        tokenSecret
        isActive
        config
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads a set of generation options: styles, domains, scopes and a list of embedded prompts. No
 * workspaceID is selected, unlike in customGenerationConfig, which sits inside a workspace record
 * and has some of the same field names. The embedded prompts have no id, so they are changed by
 * writing the list back as a whole; start from a fresh read so as not to lose an entry.
 */
export const getGenerationConfig = `
  query GetGenerationConfig($id: ID!) {
    getGenerationConfig(id: $id) {
      id
      styles
      domains
      scopes
      prompts {
        type
        label
        promptLength
        promptPlaceholder
        interpolationString
      }
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over generation option sets. The prompts are included here with their sub-fields, while
 * listWorkspaces leaves the prompts out of its customGenerationConfig, so the two lists differ in
 * depth despite the like-named fields. When code expects a single default set, it should choose by
 * a known id instead of taking items[0], because the order is not fixed by the query.
 */
export const listGenerationConfigs = `
  query ListGenerationConfigs(
    $filter: ModelGenerationConfigFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listGenerationConfigs(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        styles
        domains
        scopes
        prompts {
          type
          label
          promptLength
          promptPlaceholder
          interpolationString
        }
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers changed option sets. As prompts is an embedded list, adding one prompt resends the set
 * with the complete list; replace it, since merging by label would keep prompts that were removed.
 * Sets have no workspace field to divide them by, so a local store can hold them as one collection
 * keyed by id.
 */
export const syncGenerationConfigs = `
  query SyncGenerationConfigs(
    $filter: ModelGenerationConfigFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncGenerationConfigs(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        styles
        domains
        scopes
        prompts {
          type
          label
          promptLength
          promptPlaceholder
          interpolationString
        }
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one comparison between two agents, with a chat id for each side. The firstAgent and
 * firstAgentChatID fields belong together, as do the second pair, so keep the sides aligned when
 * showing them. The winnerID can be empty on a battle without a decision, and the query does not
 * say whether it stands for an agent or a chat, so compare it with the ids before use.
 */
export const getArenaBattle = `
  query GetArenaBattle($id: ID!) {
    getArenaBattle(id: $id) {
      id
      firstAgent
      secondAgent
      firstAgentChatID
      secondAgentChatID
      winnerID
      createdAt
      creationTime
      updatedAt
      workspaceID
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over battles from any workspace. For a ranking, read to the last page and treat a battle
 * with no winnerID apart from the wins and losses; counting it as a loss for both sides would
 * distort the result. An agent can stand on either side, so a search for one agent has to test
 * firstAgent and secondAgent with an or in the filter.
 */
export const listArenaBattles = `
  query ListArenaBattles(
    $filter: ModelArenaBattleFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listArenaBattles(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        firstAgent
        secondAgent
        firstAgentChatID
        secondAgentChatID
        winnerID
        createdAt
        creationTime
        updatedAt
        workspaceID
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers battles created, decided or removed since lastSync. A battle can come twice, first
 * without a winner and then with one, under the same id. A ranking kept up to date by increments
 * must count the change and not the record: from no winner to a winner adds one win, while a
 * repeated copy with the same winnerID adds none.
 */
export const syncArenaBattles = `
  query SyncArenaBattles(
    $filter: ModelArenaBattleFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncArenaBattles(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        firstAgent
        secondAgent
        firstAgentChatID
        secondAgentChatID
        winnerID
        createdAt
        creationTime
        updatedAt
        workspaceID
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Another query whose schema field is capitalised: the rows are in
 * data.ArenaBattlesByWorkspace.items. Battles are found by workspace alone, with no agent or
 * winner as a key. A table for one agent filters on either side and may get sparse pages, so it
 * should go on until nextToken is null before it reports that the agent has had no battles.
 */
export const arenaBattlesByWorkspace = `
  query ArenaBattlesByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelArenaBattleFilterInput
    $limit: Int
    $nextToken: String
  ) {
    ArenaBattlesByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        firstAgent
        secondAgent
        firstAgentChatID
        secondAgentChatID
        winnerID
        createdAt
        creationTime
        updatedAt
        workspaceID
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one benchmark with its questions embedded as objects. The files field exists twice, on the
 * benchmark and on each question, so attach the right group when a question is sent to an agent.
 * Questions carry no id: a result can refer to one only by position or text, and reordering or
 * editing the list breaks such references. Batch jobs point to a benchmark through benchmarkID.
 */
export const getBenchmark = `
  query GetBenchmark($id: ID!) {
    getBenchmark(id: $id) {
      id
      name
      description
      questions {
        type
        question
        answer
        reasoning
        context
        images
        files
      }
      workspaceID
      createdAt
      creationTime
      updatedAt
      metadata
      files
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over benchmarks with all their questions, answers, reasoning and context, so a large
 * question set weighs on a page even where just names are shown. The expected answer is part of
 * each question; leave it out of anything that is passed to the agent under test, or the
 * comparison loses its meaning.
 */
export const listBenchmarks = `
  query ListBenchmarks(
    $filter: ModelBenchmarkFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listBenchmarks(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        name
        description
        questions {
          type
          question
          answer
          reasoning
          context
          images
          files
        }
        workspaceID
        createdAt
        creationTime
        updatedAt
        metadata
        files
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers benchmarks changed since lastSync. Editing one question returns the whole list, and
 * nothing in the record marks which question is different. Results of earlier batch jobs belong to
 * the questions as they stood then, so do not link them to the refreshed list by position without
 * checking the question text.
 */
export const syncBenchmarks = `
  query SyncBenchmarks(
    $filter: ModelBenchmarkFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncBenchmarks(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        name
        description
        questions {
          type
          question
          answer
          reasoning
          context
          images
          files
        }
        workspaceID
        createdAt
        creationTime
        updatedAt
        metadata
        files
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * The schema field is BenchmarksByWorkspace with a capital B, and that is the key in the response.
 * The items contain their questions in full, so a chosen benchmark can be run without calling
 * getBenchmark again, provided the copy is recent. Its results are found through
 * batchJobLogsByWorkspace with a filter on the benchmark's id.
 */
export const benchmarksByWorkspace = `
  query BenchmarksByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelBenchmarkFilterInput
    $limit: Int
    $nextToken: String
  ) {
    BenchmarksByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        description
        questions {
          type
          question
          answer
          reasoning
          context
          images
          files
        }
        workspaceID
        createdAt
        creationTime
        updatedAt
        metadata
        files
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one project: its dates, status and the agent assigned to it. Tasks and reminders are not
 * nested here; load them by the project's id with projectItemsByProjectID and
 * remindersByProjectID. A chat can carry a projectId, spelled with a small d at the end, whereas
 * tasks and reminders use projectID, which matters when one object is built from several results.
 */
export const getProject = `
  query GetProject($id: ID!) {
    getProject(id: $id) {
      id
      name
      description
      startDate
      endDate
      status
      workspaceID
      agentID
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over projects. To get those of one workspace, pass { workspaceID: { eq: id } } as the
 * filter and loop on nextToken, since the test follows the read: if the first 50 rows belong to
 * others, the first page is empty and the wanted projects come later. A loop that stops at an
 * empty page would report no projects at all.
 */
export const listProjects = `
  query ListProjects(
    $filter: ModelProjectFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listProjects(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        name
        description
        startDate
        endDate
        status
        workspaceID
        agentID
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers projects changed since lastSync. Work on a task changes the task and not the project,
 * so progress shown per project has to come from syncProjectItems. When a project arrives as
 * deleted, look for local tasks and reminders with its projectID, because they are separate
 * records and this response does not mention them.
 */
export const syncProjects = `
  query SyncProjects(
    $filter: ModelProjectFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncProjects(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        name
        description
        startDate
        endDate
        status
        workspaceID
        agentID
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one reminder. The dueDate and completedDate are separate fields, and status is a third; do
 * not infer completion from just one without knowing how the writer sets them. A recurringPattern
 * is returned as stored and no future occurrences are expanded, so a calendar that shows repeats
 * has to work them out from this value and the dueDate.
 */
export const getReminder = `
  query GetReminder($id: ID!) {
    getReminder(id: $id) {
      id
      title
      description
      workspaceID
      projectID
      status
      priority
      dueDate
      completedDate
      recurringPattern
      assignedTo
      metadata
      createdBy
      updatedBy
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over reminders in no date order. For something like the next reminders due,
 * remindersByWorkspaceAndDueDate gives them sorted from the index, while this list has to be read
 * to the end and sorted by the caller. It still has its use for reminders without a due date,
 * which a lookup by date does not reach.
 */
export const listReminders = `
  query ListReminders(
    $filter: ModelReminderFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listReminders(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        title
        description
        workspaceID
        projectID
        status
        priority
        dueDate
        completedDate
        recurringPattern
        assignedTo
        metadata
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers reminders changed since lastSync. Becoming overdue is not a change to the record, so a
 * reminder whose date passes between two runs is not resent for that reason; compare dueDate with
 * the clock locally. A changed dueDate does come through, and any timer set for the former date
 * has to be cancelled then.
 */
export const syncReminders = `
  query SyncReminders(
    $filter: ModelReminderFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncReminders(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        title
        description
        workspaceID
        projectID
        status
        priority
        dueDate
        completedDate
        recurringPattern
        assignedTo
        metadata
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads a workspace's reminders in order of dueDate. The date is a string key condition, so { le:
 * bound } gives what is due up to that moment, and ASC puts the earliest first. The bound has to
 * be in the format of the stored values, as they are compared as text. A DynamoDB index has no
 * entry for a record lacking its sort key, so reminders without a due date are not found here.
 */
export const remindersByWorkspaceAndDueDate = `
  query RemindersByWorkspaceAndDueDate(
    $workspaceID: ID!
    $dueDate: ModelStringKeyConditionInput
    $sortDirection: ModelSortDirection
    $filter: ModelReminderFilterInput
    $limit: Int
    $nextToken: String
  ) {
    remindersByWorkspaceAndDueDate(
      workspaceID: $workspaceID
      dueDate: $dueDate
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        title
        description
        workspaceID
        projectID
        status
        priority
        dueDate
        completedDate
        recurringPattern
        assignedTo
        metadata
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists the reminders attached to one project. Reminders without a projectID have no entry under
 * this key and are reached through the workspace queries. The order is that of the index and not
 * necessarily by date, since no dueDate argument is offered; sort the rows by dueDate after
 * reading if the project page shows a timeline.
 */
export const remindersByProjectID = `
  query RemindersByProjectID(
    $projectID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelReminderFilterInput
    $limit: Int
    $nextToken: String
  ) {
    remindersByProjectID(
      projectID: $projectID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        title
        description
        workspaceID
        projectID
        status
        priority
        dueDate
        completedDate
        recurringPattern
        assignedTo
        metadata
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * The status comes first here, although the name mentions the workspace first: status is the
 * required enum key and workspaceID an optional condition. Leaving workspaceID out is valid and
 * gives reminders of that status from different workspaces, so pass { eq: id } for a workspace
 * view. A plain id string does not fit the variable's type. A value outside ReminderStatus is
 * refused instead of matching nothing.
 */
export const remindersByWorkspaceAndStatus = `
  query RemindersByWorkspaceAndStatus(
    $status: ReminderStatus!
    $workspaceID: ModelIDKeyConditionInput
    $sortDirection: ModelSortDirection
    $filter: ModelReminderFilterInput
    $limit: Int
    $nextToken: String
  ) {
    remindersByWorkspaceAndStatus(
      status: $status
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        title
        description
        workspaceID
        projectID
        status
        priority
        dueDate
        completedDate
        recurringPattern
        assignedTo
        metadata
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Uses assignedTo as the required key, one string per call in spite of the plural in the name, and
 * workspaceID as an optional condition object. For several people run it once for each and merge
 * by id. The string must equal the stored value in full, so if a record held more than one name in
 * it, asking for one of them would not match. Omit the workspace to see a person's reminders
 * across workspaces.
 */
export const remindersByWorkspaceAndAssignees = `
  query RemindersByWorkspaceAndAssignees(
    $assignedTo: String!
    $workspaceID: ModelIDKeyConditionInput
    $sortDirection: ModelSortDirection
    $filter: ModelReminderFilterInput
    $limit: Int
    $nextToken: String
  ) {
    remindersByWorkspaceAndAssignees(
      assignedTo: $assignedTo
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        title
        description
        workspaceID
        projectID
        status
        priority
        dueDate
        completedDate
        recurringPattern
        assignedTo
        metadata
        createdBy
        updatedBy
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one task of a project. The person field is assignee here, while reminders and customers
 * call theirs assignedTo, so code shared between them needs a mapping. Both projectID and
 * workspaceID are stored on the task; moving it to another project means looking at both values,
 * since the queries below find it by either one.
 */
export const getProjectItem = `
  query GetProjectItem($id: ID!) {
    getProjectItem(id: $id) {
      id
      title
      description
      type
      status
      priority
      dueDate
      assignee
      metadata
      projectID
      workspaceID
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over tasks from any project. A filter can combine status, priority and assignee, which
 * suits a search across projects, but it is tested on rows already read. When the project or
 * workspace is known, start from the matching index query and put the remaining tests in its
 * filter, so that fewer unrelated rows use up the limit.
 */
export const listProjectItems = `
  query ListProjectItems(
    $filter: ModelProjectItemFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listProjectItems(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        title
        description
        type
        status
        priority
        dueDate
        assignee
        metadata
        projectID
        workspaceID
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers tasks changed since lastSync. On a board, a task whose status changed has to leave its
 * former column as well as enter the new one, so find the old copy by id before replacing it. A
 * task moved to another project comes once, with the new projectID, and no separate deletion is
 * sent for the old project.
 */
export const syncProjectItems = `
  query SyncProjectItems(
    $filter: ModelProjectItemFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncProjectItems(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        title
        description
        type
        status
        priority
        dueDate
        assignee
        metadata
        projectID
        workspaceID
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists the tasks of one project and is the natural follow-up to getProject. Column counts per
 * status are right only when the pages have been read to the end, because limit and nextToken run
 * across all statuses and not per column. No order by priority or dueDate is available as a key,
 * so sort after loading.
 */
export const projectItemsByProjectID = `
  query ProjectItemsByProjectID(
    $projectID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelProjectItemFilterInput
    $limit: Int
    $nextToken: String
  ) {
    projectItemsByProjectID(
      projectID: $projectID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        title
        description
        type
        status
        priority
        dueDate
        assignee
        metadata
        projectID
        workspaceID
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists tasks of a whole workspace, across its projects. It finds them by the workspaceID stored
 * on the task, not through the project, so a task without that value is missing here while
 * projectItemsByProjectID still returns it. Group the result by projectID to show projects side by
 * side without one request for each.
 */
export const projectItemsByWorkspace = `
  query ProjectItemsByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelProjectItemFilterInput
    $limit: Int
    $nextToken: String
  ) {
    projectItemsByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        title
        description
        type
        status
        priority
        dueDate
        assignee
        metadata
        projectID
        workspaceID
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one customer with contact data and sales fields. The totalRevenue and potentialValue
 * amounts are to be read with currency, so sums over customers have to be kept apart by currency.
 * Type, status, lifecycle, segment and pipeline are five separate classifications. The history of
 * a customer is not nested; logsByCustomerID returns it for this id.
 */
export const getCustomer = `
  query GetCustomer($id: ID!) {
    getCustomer(id: $id) {
      id
      name
      companyName
      email
      phone
      type
      status
      lifecycle
      segment
      pipeline
      lastContactDate
      nextFollowUpDate
      assignedTo
      totalRevenue
      potentialValue
      currency
      acquisitionSource
      relationshipStrength
      metadata
      notes
      createdAt
      updatedAt
      workspaceID
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over customers with e-mail, phone and notes in each row, which means personal data is in
 * the response even when only names are displayed. A follow-up list can filter on
 * nextFollowUpDate, but the rows still come unsorted and pages may be short. Use
 * customersByWorkspace when the view belongs to one workspace.
 */
export const listCustomers = `
  query ListCustomers(
    $filter: ModelCustomerFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listCustomers(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        name
        companyName
        email
        phone
        type
        status
        lifecycle
        segment
        pipeline
        lastContactDate
        nextFollowUpDate
        assignedTo
        totalRevenue
        potentialValue
        currency
        acquisitionSource
        relationshipStrength
        metadata
        notes
        createdAt
        updatedAt
        workspaceID
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers customers changed since lastSync. A local copy holds contact details, so when a record
 * comes back with _deleted true, erase the stored row and not just its entry in the list. If
 * totals are kept, take off the old totalRevenue before adding the new: from 500 to 800 the sum
 * rises by 300.
 */
export const syncCustomers = `
  query SyncCustomers(
    $filter: ModelCustomerFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncCustomers(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        name
        companyName
        email
        phone
        type
        status
        lifecycle
        segment
        pipeline
        lastContactDate
        nextFollowUpDate
        assignedTo
        totalRevenue
        potentialValue
        currency
        acquisitionSource
        relationshipStrength
        metadata
        notes
        createdAt
        updatedAt
        workspaceID
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists the customers of one workspace by key. Pipeline, segment and assignedTo are not keys, so a
 * pipeline board should load the pages once and group them in memory. Amounts per stage are
 * complete only after the last page, and a non-null nextToken is the one sign that customers are
 * still missing from a sum.
 */
export const customersByWorkspace = `
  query CustomersByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelCustomerFilterInput
    $limit: Int
    $nextToken: String
  ) {
    customersByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        name
        companyName
        email
        phone
        type
        status
        lifecycle
        segment
        pipeline
        lastContactDate
        nextFollowUpDate
        assignedTo
        totalRevenue
        potentialValue
        currency
        acquisitionSource
        relationshipStrength
        metadata
        notes
        createdAt
        updatedAt
        workspaceID
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Reads one activity entry: an action, who performed it and when. It is not the model behind
 * getAppLog. The projectItem and customerItem fields are plain ids selected without sub-fields, so
 * the task or customer has to be loaded separately. performedAt tells when the action took place,
 * and createdAt when the entry was stored, so a timeline should use the first.
 */
export const getLog = `
  query GetLog($id: ID!) {
    getLog(id: $id) {
      id
      type
      action
      description
      metadata
      performedBy
      performedAt
      workspaceID
      projectItem
      customerItem
      createdAt
      updatedAt
      _version
      _deleted
      _lastChangedAt
    }
  }
`;

/**
 * Pages over activity entries of any workspace, without order by time. An entry may concern a
 * task, a customer or neither, so check projectItem and customerItem for null before following
 * them. For the history of one record, logsByProjectItemID and logsByCustomerID read by key and
 * save going through unrelated entries.
 */
export const listLogs = `
  query ListLogs(
    $filter: ModelLogFilterInput
    $limit: Int
    $nextToken: String
  ) {
    listLogs(filter: $filter, limit: $limit, nextToken: $nextToken) {
      items {
        id
        type
        action
        description
        metadata
        performedBy
        performedAt
        workspaceID
        projectItem
        customerItem
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Delivers activity entries since lastSync. An entry recorded late can have a performedAt earlier
 * than entries already held, so insert by that time and do not append. Its task or customer may
 * not be in the local copy yet if syncProjectItems or syncCustomers has not run; show the entry
 * without the name until then.
 */
export const syncLogs = `
  query SyncLogs(
    $filter: ModelLogFilterInput
    $limit: Int
    $nextToken: String
    $lastSync: AWSTimestamp
  ) {
    syncLogs(
      filter: $filter
      limit: $limit
      nextToken: $nextToken
      lastSync: $lastSync
    ) {
      items {
        id
        type
        action
        description
        metadata
        performedBy
        performedAt
        workspaceID
        projectItem
        customerItem
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists a workspace's activity across tasks and customers. The key is the workspaceID on the
 * entry, and performedAt is not offered as a condition, so a date range goes into the filter. On a
 * long history that reads many entries to keep a few; set a limit and load further pages on demand
 * instead of looping to the end.
 */
export const logsByWorkspace = `
  query LogsByWorkspace(
    $workspaceID: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelLogFilterInput
    $limit: Int
    $nextToken: String
  ) {
    logsByWorkspace(
      workspaceID: $workspaceID
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        type
        action
        description
        metadata
        performedBy
        performedAt
        workspaceID
        projectItem
        customerItem
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists the activity of one task. The variable is projectItem, like the record field, and not
 * projectItemID as the name of the query suggests; passing the latter leaves the required key
 * unset and the request is refused. The value is the id of a ProjectItem, so the id of the project
 * itself finds no entries. Collect them per task if the history of a whole project is wanted.
 */
export const logsByProjectItemID = `
  query LogsByProjectItemID(
    $projectItem: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelLogFilterInput
    $limit: Int
    $nextToken: String
  ) {
    logsByProjectItemID(
      projectItem: $projectItem
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        type
        action
        description
        metadata
        performedBy
        performedAt
        workspaceID
        projectItem
        customerItem
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;

/**
 * Lists the activity of one customer. As with tasks, the variable takes the name of the record
 * field, customerItem, and expects the id that getCustomer uses. Entries for a removed customer
 * are separate records and may still be found, so do not take a result as proof that the customer
 * exists. The row fields equal those of logsByProjectItemID, which lets one timeline view show
 * both.
 */
export const logsByCustomerID = `
  query LogsByCustomerID(
    $customerItem: ID!
    $sortDirection: ModelSortDirection
    $filter: ModelLogFilterInput
    $limit: Int
    $nextToken: String
  ) {
    logsByCustomerID(
      customerItem: $customerItem
      sortDirection: $sortDirection
      filter: $filter
      limit: $limit
      nextToken: $nextToken
    ) {
      items {
        id
        type
        action
        description
        metadata
        performedBy
        performedAt
        workspaceID
        projectItem
        customerItem
        createdAt
        updatedAt
        _version
        _deleted
        _lastChangedAt
      }
      nextToken
      startedAt
    }
  }
`;
