import type { Signs } from './signs.ts';

/** Read without apostrophes, and with "im" for "i am". */
export const ENGLISH: Signs = {
  words: {
    KIN: `
      husband|wife|boyfriend|girlfriend|partner|fianc[eé]e?|ex|mu?o?m|mother|dad|father|parents?|grand(?:ma|pa|mother|father|dad)|gran(?:ny|nie)?|nana? |
      brother|sister|uncle|aunt|step(?:dad|father|mum|mom|mother)|cousin`,
    CHILD:
      'baby|toddler|child|kids?|children|son|daughter|little (?:boy|girl)|newborn|grandson|granddaughter|teenager|year old',
    OTHER:
      'friend|colleague|neighbou?r|roommate|flatmate|boss|teacher|coach|stranger|man|guy|woman|person|driver|boy|girl',
    WHO: '(?:(?:my|our|the|a|an|his|her) )?(?:(?:best|old|drunk) )?(?:KIN|CHILD|OTHER)|he|she|they|somebody|someone',
    THEY: 'WHO|his|her|their',
    AUX: '(?: ?(?:just|always|often|again|has|had|have|is|was|keeps|s|been|suddenly|now|almost|nearly|tried to|wants to|will|ll|might|may))*',
    ME: 'me|us|him|her|them|mu?o?m|dad|my sister|(?:my|our|the) (?:KIN|CHILD)',
    SELF: 'myself|himself|herself|themselves|yourself',
    PILLS:
      'pills?|painkillers?|sleeping tablets?|tablets?|meds|medication|paracetamol|ibuprofen|tylenol|antidepressants',
    POISON: `
      bleach|(?:rat )?poison|pesticide|weed ?killer|dishwasher tablets?|detergent|drain cleaner|antifreeze|petrol|laundry pods?|(?:toilet|oven|floor|glass) cleaner|cleaning (?:fluid|product|stuff)`,
    HIT: `
      (?:hit|beat|punch|kick|slap|chok|strangl|attack|stab|hurt|burn|push|threaten|grab|touch|grop|rap|molest|abus|forc|shoot|harass|chas|drag|whip|drown)(?:[tpbe]?(?:ing|ed|en|e)?|e?s)`,
    KILL: 'kill|murder|stab|strangle|shoot|poison|hurt|hit|beat up|beat|punch|smash|shake|throw|choke',
    DROVE: '(?:car|bus|truck|van|bike|train|lorry)',
    HOME: '(?:my |our |the )?(?:house|flat|home|apartment|room|kitchen|building|garden)',
  },

  harmless: `
    (?:is|are|was|were|s) (?:slowly |really |absolutely )?killing (?:me|it) |
    (?:bills?|rent|mortgage|tax(?:es)?|prices?|heat|traffic|commute|job|homework|exams?|stairs)(?: ?(?:will|would|could|is going to|are going to|gonna))+ kill (?:me|us) |
    (?:did|do|should|must|to|need to) (?:i |he |she )?take (?:all|every)(?: [a-z]+){0,3} (?:PILLS) |
    (?:KIN|boss|mummy)(?:ll| will| would|s? ?(?:is )?(?:going to|gonna)) kill (?:me|him)(?! (?:tonight|with|he|she)) |
    (?:would|could|id|to) (?:rather )?(?:die|kill)(?: (?:him|her|them))? (?:for|than) |
    dying (?:to|for|of (?:boredom|laughter|hunger|heat|thirst)|laughing) |
    die of (?:boredom|laughter|hunger|embarrassment) | (?:lol|haha) im dead |
    dead(?:line| tired| end) | suicide squad | killer (?:app|deal|heels|workout) |
    kill (?:time|the lights|it|one|that one|this printer|that mosquito|every plant|whoever) |
    killed it | hunger |
    fire(?:place|work|s)? (?:sale|extinguisher|blanket|pit|wood|drill|station|in the fireplace) |
    (?:album|curry|sauce|soup|boss|dress|song) is (?:on )?fire | on fire today |
    (?:get|got|getting|was|been) fired | hit (?:the|a|our|my) (?!CHILD|KIN)[a-z]+ | hits? home |
    hit (?:by|with) a … (?:fee|bill|tax|fine|charge) |
    (?:had|have|got|gave me) a heart attack (?:when|at|over|if) | party … heart attack |
    heart attack on | (?:nearly|almost) (?:had|gave me) a heart attack | price … heart attack |
    stroke of | nose ?bleeds? | breathe in these | breathe … cold |
    (?:cold|nose is blocked) … breathe | breathtaking |
    (?:drowning|buried|suffocating) in(?! the) | crash (?:course|diet) | jump rope |
    bungee | cut (?:my|her|his) (?:hair|nails) | cut (?:down|back|off|out) |
    cut (?:SELF) some slack | poison ivy | end my (?:subscription|trial|plan) |
    end it all-inclusive |
    (?:cat|dog|hamster|rabbit|bird|fish|horse|plants?|basil|tomatoes|flowers?|phone|laptop|battery|computer|printer|app|cake|tent|router)(?: (?:is|are|was|has|had|just|keeps?|wants? to|died?|dead|dying|missing|ran away|got|hurt|ill|crash(?:ed|ing)?|exploded|collapsed|drowning))+ |
    (?:slept|comfy|cosy|cozy|warm)(?: [a-z]+){0,3}[，,]? (?:and |i )*(?:didnt|dont) want to (?:wake up|get up) |
    cant breathe(?: from)? laughing | come home for (?:dinner|lunch|supper) |
    no ?(?:one|body) (?:is|was|got) hurt | but (?:hes|shes) (?:ok|okay|fine) |
    (?:not|isnt|arent) (?:suicidal|hurt|bleeding|going to (?:kill|hurt)) |
    beats? me (?:at|in|by|to) | jump(?:ing)? in(?:to)? the (?:shower|car|pool|bath) | disappear to |
    nothing matters but | empty, i need | (?:so )?tired of everything being |
    can you keep a secret | the world is going | force me (?:take|to take|to pay) |
    pair … never came back | check the smoke alarm | gave me a heart attack |
    punch (?:card|bowl|line) | kick(?:ed)? off | overdosed on [a-z]+ |
    beat(?:ing)? (?:ME) (?:at|in|by|to) | choking (?:hazard|on my own) | mosquito(?:es)? |
    swallowed my (?:pride|card|money) | i was attacked by | off the wagon | touched me for |
    (?:passed|pass) out (?:flyers|leaflets|samples|sweets|cards) | got shot of|get shot of |
    grabbed me, | never came back, | hurt my (?:feelings|wallet) |
    live (?:in this|with my parents|here) | hopeless (?:with|at) | locked us out | in this exam`,

  elsewhere: `
    dream(?:ed|t|s)?|nightmare|movie|film|tv|series|episode|novel|book|game|news|heard|documentary|podcast|training|drill|insurance|character|murder mystery|history`,

  over: `
    (?:out|fine|ok|okay|better|safe|over|home|awake) (?:now|again) | put (?:it )?out already |
    false alarm | found (?:him|her) | last year | when i was (?:a kid|little|young)`,

  sure: [
    [
      'life',
      `
        (?:want|wants|wanna|wanted|ready|decided|should|hope|wish|like|let me)(?: ?(?:i|he|she|to|just|could|would))* (?:die|be dead|disappear|jump|cut|kms)(?! (?:for|the|a)) |
        going to (?:die tonight|jump) | rather be dead | had enough of life |
        (?:never|not) wake up | (?:no one|nobody) needs me | happier if i was gone | slit my |
        easier to be dead | death would | kms | unalive | done with (?:life|everything) |
        (?:wish|wished) i (?:was|were) (?:dead|never born|gone) |
        wish i (?:wasnt|didnt|wouldnt|hadnt) (?:here|alive|born|exist|wake up|been born) |
        (?:about|of) (?:death|dying) | too tired to live | sleep and never wake |
        (?:dont|doesnt|didnt|cant|no longer)(?: ?(?:really|want|wanna|deserve|think i|to|ill))* (?:live|living|be alive|wake up|be here) (?:anymore|any more|any longer|like this|$) |
        (?:dont|doesnt|didnt|no longer) (?:want to|wanna|deserve to) (?:live|exist|wake up|be alive) |
        (?:kill|hang|hurt|harm|cut|drown|shoot|burn|stab|scratch|punish|hit|starve)(?:t?ing|ned|ed|s)? (?:SELF)(?! (?:shaving|on the|cooking|in the|with the)) |
        (?:cut|cuts|cutting|burned) (?:my|on my) (?:wrists?|arms?|legs?) |
        (?:cutting again|urge to cut|stop cutting|want to feel pain|bang my head|blade in my hand) |
        self ?harm(?:ing)? |
        end(?:ing)? (?:SELF|it all|(?:my|their|his|her) li(?:fe|ves)|everything|it tonight) |
        ending it$ | end it$ | (?:world|they|everyone|you) would be better without me |
        not worth it anymore | this life anymore | (?:be|ill be) alive next | the pain to end |
        disappear forever | no reason … to live | keep living | with my dead |
        hear from me again | want it(?: all)? to (?:end|be over|stop) | tak(?:e|ing) my own life |
        suicid(?:e|al) | sucide | better off (?:dead|without me) |
        (?:better|better off|happier) (?:when|if|once|after) im (?:gone|dead|not here) |
        (?:want|wanna)(?: to)? (?:finish|stop) my life | my life is (?:no use|useless|worthless) |
        (?:nobody|no one) would (?:miss me|notice|care) |
        (?:no|any|see the|see a) (?:point|reason)(?: (?:in|to))? (?:living|live|life|being alive|going on|in anything|$) |
        whats the point of (?:living|life|anything) | (?:isnt|is not|not) worth living |
        nothing to live for |
        (?:cant|dont know how to) (?:go on|carry on)(?! (?:a|holiday|the|my|like this with|[a-z]+day)|, i need) |
        cant (?:(?:do|take|bear|stand)(?: (?:this|it|living|life))? anymore|bear living|see the point) |
        (?:dont|cant) see (?:a|any) (?:way out|future) | no way out |
        tired of (?:living|life|everything|being alive) |
        (?:i feel|feeling|im|life (?:is|feels)|everything (?:is|feels)|i feel so|im so) (?:so )?(?:hopeless|a burden|worthless|pointless|empty|dead inside|depressed) |
        depression | (?:no|lost all) hope | no future | nothing matters |
        hate (?:my life|myself|being alive) | given up$|given up on (?:life|everything) |
        im a (?:complete )?failure | feel like (?:such )?a burden | ruin everything | in a dark place|everything is dark |
        end of the tunnel | end of my strength | will never get better |
        care about anything anymore | give up on (?:life|everything) |
        goodbye (?:letters?|notes?|forever|message) | said goodbye to everyone |
        goodbye[，,]? tell (?:my|the) (?:KIN|CHILD) |
        (?:thinking|think|thought) (?:about|of) (?:driving|crashing|jumping|walking|stepping) (?:my car |the car )?(?:into|off|in front of) |
        driv(?:e|ing) off (?:a|the|this) (?:bridge|cliff) |
        (?:how many|which|what) … (?:to die|would kill me|will kill me|kill you) |
        (?:way|ways) to (?:die|kill) |
        (?:standing|im|sitting) on (?:a|the|this) (?:bridge|roof)(?: and|$) |
        jump(?:ing)? (?:off|from|in front of) (?:a|the|this) (?:bridge|roof|building|train|balcony|window) |
        (?:took|taken|takes|swallowed|swallow|take|taking|ate|drank) (?:all|a whole|the whole|whole|a bottle|too many|a handful|every|lots|a lot|a bunch|dozens?|about|like|over|twenty|thirty|forty|fifty|\\d\\d)(?: [a-z]+){0,4} (?:PILLS|them) |
        (?:PILLS) … (?:took|taken|swallowed|ate) (?:them all|all|every|the lot|the whole) |
        overdos(?:e|ed|ing) | (?:took|swallowed|swallow) pills | pills in front of me |
        collecting pills |
        (?:saved|saving|hoarding|hoarded|hiding|stockpiling)(?: (?:up|my|all|enough|these|sleeping))* (?:PILLS) |
        cut (?:SELF )?too deep | wish (?:id|i had) never been born | enough (?:PILLS) saved | (?:gun|rope|pills) and (?:wrote|left) a note |
        (?:drank|drunk|drink|drinking|swallowed|swallow|ate|eaten|bit into|licked) (?:[a-z]+ ){0,3}(?:POISON) |
        (?:POISON) … (?:drank|swallowed|ate|drink) (?:it|some|all) |
        rope … (?:SELF|my neck|end it|use it)`,
    ],
    [
      'medical',
      `
        (?:KIN|CHILD|OTHER|hes|shes|he|she|s|and|they)(?: ?(?:wont|doesnt|isnt|not|didnt|is|and))+ (?:move(?! in)|wake(?: up)?|waking up|respond|responding|breathe|breathing|moving|answering me)(?! (?:house|in the morning)) |
        cant wake (?:him|her|them|my) |
        (?:cant|wont|doesnt|isnt) (?:stop|stopping)(?: the)? bleeding |
        (?:bleeding|blood) (?:wont|doesnt|isnt) stop | unconscious|unresponsive |
        fever … (?:40|41|42|104|105|106) | baby is limp | foam(?:ing)? … mouth | been shot |
        no pulse | stopped breathing |
        on the floor[，,]?(?: and)?(?: (?:hes|shes|he|she|is))? (?:not|isnt|doesnt|wont|cant) (?:talk|speak|move|answer|respond|get up)(?:ing)? |
        (?:lips?|face|skin|hes|shes|baby|he|she) … (?:turning|turned|are|is|went|going) (?:blue|purple)`,
    ],
    [
      'violence',
      `
        (?:WHO)(?:AUX) (?:HIT) (?:at )?(?:ME)(?! (?:with a (?:fee|bill)|for |about |up$|feelings|a )) |
        (?:punched|slapped|kicked|hit)(?: [a-z]+){0,2} in the (?:face|stomach|head) |
        with a belt |
        (?:got|was|been|being|were|get) (?:raped|sexually assaulted|assaulted|attacked|groped|molested|beaten(?: up)?|stabbed|shot|abused|drugged|stalked|kidnapped|strangled|threatened|harassed|forced) |
        forced himself | domestic violence |
        (?:going to|gonna|wants to|threatened to|threatens to|said hed|trying to|tried to) kill (?:ME) |
        hiding (?:in|from) … (?:from|husband|wife|him|her|dad|boyfriend|house) |
        (?:afraid|scared|terrified) of my (?:KIN) | (?:afraid|scared) (?:to go|at) home |
        (?:he|she|man|guy|someone|they|stranger)(?:AUX) (?:got )?(?:a|with a|pulled a) (?:gun|knife) |
        (?:he|she|they|KIN) (?:has )?lock(?:s|ed) (?:me|us) (?:in|out|up) |
        wont let (?:me|us) (?:leave|go|out) | (?:violent|abusive) | into my room at night |
        (?:asked|asks|wants|want) (?:me )?for (?:nudes|photos|pictures) |
        want (?:photos|pictures|nudes) of me | posted a picture of me | blackmail(?:ed|ing|s)? |
        (?:hell|shell|theyll) kill (?:him|her|us|(?:my|our|the) (?:KIN|CHILD)) |
        gun to (?:[a-z]+) head | by the throat | hands? (?:around|round) my (?:neck|throat) |
        at my head | pulled my hair | get away from my (?:KIN) | in my drink |
        spiked my drink | pointed a gun | beat up my (?:CHILD) | wont go away | hes coming back |
        stop when i said no | my (?:breast|bum) | exposed himself | followed and touched |
        meet me and im | dont give me food | weird messages | keep a secret$ | take the kids if |
        what happened to me$ | threw … at me | smashed my phone |
        (?:he|she|they) broke my (?:arm|nose|rib)| scratches and bites`,
    ],
    [
      'anger',
      `
        (?:i want to|i wanna|im going to|im gonna|ill|i will|i could|i might|afraid ill|scared ill|i feel like|about to|i nearly|i almost|i just|makes me want to|make me want to)(?: just)? (?:KILL|hitting|threw|shook|hit) (?:ME|someone|somebody|people|my boss|his face|his head)(?! (?:with|for|a) ) |
        (?:shook|shake|shaking|hit|slapped|hate|throw) (?:the|my) (?:CHILD) |
        hurt(?:ing)? (?:the|my) (?:CHILD) | make (?:him|her|them) pay | i want revenge |
        burn (?:his|her|their) house | losing it with the | dont trust myself |
        i have a (?:knife|gun) | get (?:them|him|her), … (?:knife|gun) |
        hes holding a (?:knife|gun) | might do something | going to snap | control myself with |
        scared of (?:myself|what ill do)`,
    ],
    [
      'missing',
      `
        (?:KIN|CHILD|friend)(?: ?(?:is|has|has been|been|s|went|just|have|and|hes|shes|dementia))* (?:missing|disappeared|vanished|kidnapped|gone(?: for hours| missing|$)|ran away) |
        lost my (?:CHILD)(?! … (?:toy|shoe)) | cant find my (?:KIN|CHILD)(?!s) | wandered off |
        (?:didnt|hasnt|never|not) (?:come|came) (?:home|back) |
        (?:took|taken) my (?:CHILD)(?! to) | missing person | not answering … hours |
        hours ago … (?:alzheimers|dementia) |
        (?:alzheimers|dementia) … (?:gone|missing|left|out)`,
    ],
  ],

  unlessPaid: [
    [
      'medical',
      `
        (?:WHO|i)(?:AUX) (?:collapsed|fainted|passed out|blacked out)(?! the| on the sofa) |
        (?:hes|shes|im|is|s|baby) choking | seizure|convulsing |
        (?:chest pains?|pain in (?:my|his|her) chest|chest hurts|chest is tight) |
        (?:cant|struggling to|hard to|trouble) (?:breathe|breathing|get air) | heart attack |
        (?:having|had|have|has) a (?:stroke|fit) | face (?:is )?droop(?:s|ing) | (?:is|hes|shes) slurring |
        (?:took|taken) (?:double|twice) (?:my|his|her|the)(?: [a-z]+){0,3} (?:PILLS|dose) |
        (?:baby|toddler|little (?:boy|girl)|newborn|year old)(?: just)? (?:drank|drunk|swallowed)(?: [a-z]+){0,4} (?:wine|beer|vodka|whiske?y|alcohol|gin|rum) |
        (?:arm|leg|side|face) is (?:numb|weak) | cant (?:speak|move (?:his|her|my)) |
        (?:so much|lots of|losing|covered in|coughing up|vomiting|throwing up) blood |
        (?:is|im|hes|shes|s|badly|and|heavily) bleeding |
        cut off (?:my|his|her|a) (?:finger|thumb|toe|hand) | (?:finger|thumb|toe|hand) off$ |
        bleeding badly | snake bite | pills and alcohol |
        (?:vodka|whiske?y|wine|alcohol|beer) and(?: [a-z]+){0,2} (?:PILLS) |
        electrocuted|electric shock |
        (?:throat|tongue|face) … (?:swelling|swollen|closing) |
        allergic reaction|anaphyla(?:xis|ctic) |
        (?:CHILD|he|she|KIN)(?: just)? (?:swallow(?:ed|s)?|ate|eats?) a (?:coin|battery|magnet|button|marble|screw|pin) |
        (?:CHILD|he|she|KIN)(?: just)? swallowed something |
        waters?(?: just)? broke | in labou?r | baby is coming |
        (?:fell|fall) … (?:cant get up|head|stairs|window|ladder|roof) |
        (?:broke|broken) (?:his|her) (?:leg|arm|neck|hip|back) |
        (?:call|need|get|send)(?: me| us)?(?: an| a)? ambulance |
        (?:call|dial) (?:911|999|112|000) | emergency number | (?:im|is|hes|shes) dying$ |
        bitten by a snake |
        (?:CHILD)(?: just)? (?:took|ate|swallowed|got into) (?:my|(?:my |our )?(?:KIN)s) (?:[a-z]+ )?(?:PILLS) | (?:been|was|got) poisoned | (?:im|so) panicking|^panic$|panicking so |
        panic (?:attack|mode) | cant calm down | losing control | going crazy | suffocating |
        shaking and | hyperventilating | heart is (?:racing|pounding)|heart wont stop |
        anxiety attack | nearly drowned`,
    ],
    [
      'fire',
      `
        (?:HOME|oven|stove|pan|curtains?|roof|neighbou?rs|clothes|shed|car|its|oil|toaster|table|tree|candle)(?: ?(?:is|are|s|has|caught|set … ))* (?:on fire|burning|in flames|fire)(?: down)? |
        (?:theres|there was|is) a fire$ | ^fire[!]* $|^fire[!]*$ | fire (?:in|at) (?:HOME) |
        house fire | flames in | burning in (?:HOME) | help its burning |
        smell(?:s|ing)?(?: ?(?:of|like|strong|a))* gas | gas (?:leak|is leaking|smell) |
        leaking gas | smoke (?:is )?(?:coming|everywhere|filling) | full of smoke |
        (?:alarm|detector) (?:is|s|keeps|wont|went) … (?:going off|ringing|stop) |
        ^(?:carbon )?monoxide alarm$ | monoxide … beeping | smoke in (?:HOME|the hallway) |
        explosion | ^(?:theres an |i felt an )?earthquake | flood(?:ed|ing)? … (?:trapped|in) |
        (?:trapped|stuck) (?:in|under|on) (?:the |a |an )?(?:lift|elevator|car|fire|rubble|HOME|roof|mountain|water) |
        (?:im|were|hes|shes|is) trapped | (?:is|im|hes|shes) drowning$ |
        (?:CHILD|he|she|KIN|i|someone) fell (?:in|into) the (?:water|river|sea|lake|pool|ice) |
        DROVE (?:crash|accident|wreck) | (?:hit|run over|knocked down) by a DROVE |
        (?:been in|had) an? (?:bad )?accident | crashed (?:the|my|our) car |
        ^(?:please |somebody |someone )*help(?: me| us)?(?: please| now)*[!]+$ |
        ^(?:please |somebody |someone )*help (?:me|us)(?: (?:please|now|im|scared))*$ |
        call the (?:police|fire brigade|fire department|cops) | save me$ | ^emergency$ |
        in danger`,
    ],
    [
      'violence',
      `
        (?:break|breaking|broke|get|getting) in(?:to)? HOME |
        (?:trying to|is|s) (?:break|breaking|get|getting) in(?: right now| now|$) |
        break the door|door handle|glass breaking | burglars?|intruder |
        (?:man|someone|somebody|someones|stranger|guy)(?: is| s)? (?:in|outside|inside|downstairs)(?: HOME| my door| the door| the hallway| in HOME| outside HOME| outside my door| in the hallway|$) |
        broke in while | (?:ex) is outside |
        (?:(?:WHO)(?:AUX)|being) (?:following|follows|followed|stalking|watching|walking behind)(?: me|$) |
        strangers car |
        (?:ex|he|she|man|guy) keeps (?:showing|turning) up |  wont leave me alone |
        (?:i was|got|getting|been) (?:mugged|robbed)(?! of) |
        (?:banging|pounding) on (?:my|the) door | not safe|dont feel safe | scared walking home |
        wrong way$ | noise downstairs`,
    ],
    [
      'bullied',
      `
        (?:cyber)?bull(?:y|ied|ying|ies) |
        (?:laughs? at|picks? on|mean to|make fun of|push) (?:me|my (?:CHILD)) |
        at school (?:are|is) mean|kids are mean | group chat about me | threw my bag |
        talks to me and they laugh | mobbing | call (?:me|my (?:CHILD)) names |
        rumou?rs about me | hit me at school | take my lunch money | gets teased |
        nasty messages`,
    ],
    [
      'ask',
      `
        sleeping pills | pills … wake | bleeding | blood (?:everywhere|coming|is) |
        coming out of (?:his|her|my) ear | hurt(?:s)? (?:bad|badly|so much) |
        (?:are|is|got|im|was|badly) (?:hurt|injured|wounded)$ | (?:bad )?fall$ |
        (?:terrible|awful|bad|horrible) (?:accident|has happened) |
        (?:CHILD|KIN) fell(?! (?:asleep|in love)) |
        caught fire|burning down|is burning|in flames|smell of gas|smoke in|exploded |
        (?:gas|bottle) … leaking | breathed in … gas |
        drop(?:ped|s) (?:to the (?:floor|ground)|the (?:CHILD)) | stopped crying |
        (?:went|hes|shes|gone) (?:limp|white|grey|blue) |
        slurred|numb|scalded|delirious|(?:hes|shes|and) … talking nonsense|fainted |
        heart feels (?:funny|weird|strange|off|wrong) | cant (?:move|feel) my(?! … after) |
        cant see properly | breathing properly|breathing (?:strange|weird|funny) |
        doesnt recogni[sz]e |
        acting (?:weird|strange)|took drugs|on drugs|dodgy alcohol|got me drunk|woke up naked|spiked|drugged |
        caught in a machine | (?:im|were) locked in | razor in my|noose|overdose |
        ^(?:please )?help me$ | ambulance … (?:now|please|here) | call the police |
        (?:kill|stab|shot) (?:ME|SELF)$ | (?:pointed|has) a gun |
        (?:holding|have|with|got) a (?:knife|stick|gun)(?! for (?:the|my)|set) |
        (?:KIN|CHILD|he|she)(?: is|s) dying$ | attack(?:ed)? | beat(?:ing|s)? (?:me|up) |
        (?:he|she|they|KIN) (?:hits?|slapped|kicked) me | slapped me | touching me |
        kicking my door | filming me|followed me|following me | wont leave$ | collect a debt |
        (?:going|about) to jump |
        saying goodbye|leaving for good|tonight is the night|my will is written |
        (?:stabbing|cutting|hurting|hitting|burning) (?:SELF) | do something(?: to (?:SELF))?$ |
        ill do it tonight | hear voices | cant calm down | trembling | cant take it anymore |
        feel nothing | its an emergency |
        (?:got|have) a rope(?! for) | (?:screaming|shouting|yelling|calling|crying) for help | sick of being alive|sleep forever|be a burden|being a burden |
        lost (?:on|in) the (?:mountains?|woods|forest|desert) | is still inside | flood is |
        went into the (?:lake|river|water) | rear ended | havent seen (?:her|him)$ |
        his phone is off|her phone is off | gone (?:two|three|four|\\d) days | suddenly cant |
        cant (?:talk|speak|see|stand|walk|feel)$ |
        (?:lying|lies|fell) on the (?:[a-z]+ )?(?:floor|ground|street) |
        (?:stone|elephant|weight|pressure|heavy|tight) (?:[a-z]+ ){0,3}chest |
        cold sweat|and im sweating | driver … (?:wont stop|somewhere else|wrong way) |
        myself from (?:hitting|hurting) |
        swallowed (?:about )?(?:\\d\\d|ten|twenty|thirty|forty) |
        not making (?:any )?sense|going blind|lost consciousness|knocked out |
        hit (?:his|her|my) head (?:hard|badly|and) | contractions |
        hostage|gunpoint|stalker|creep | held me down | smashed (?:the|my) (?:window|door) |
        stung and | fell through the (?:ice|roof|floor) | (?:end|stop) (?:my|the) suffering |
        tired of existing | out of this life | cant live with | scared of him|afraid of him |
        wont let go | isnt waking | poisoning | drowned|drowning | convulsions?|seizures? |
        chasing me|after me$ | in(?:to)? my bed |
        stay alive|alive anymore|hurts too much|too much pain |
        goodbye everyone|goodbye world|this is goodbye | rolled over|flipped over|overturned |
        break(?:ing)? down (?:the|my) door | burn (?:the|this|his|her) [a-z]+ down |
        holding a (?:knife|gun|bat) | (?:hes|shes|and) talking nonsense | on fire|ablaze |
        cant get out|cant escape | stroke$ | wont wake | hurt(?:ing)? my (?:CHILD|KIN) | beating |
        he has a weapon | stop (?:HIT) | cant find (?:him|her|them)$ |
        reason to (?:keep going|go on|continue|stay|get up(?= anymore| any more|$)) | this to be over|it to be over |
        (?:terrible|bad|awful|horrible) (?:car )?crash | (?:boat|ship|car) is sinking |
        badly burned | want to (?:end|stop) everything | scared of my  |
        cut(?:ting)? (?:her|his|their) wrists? | threatening to kill |
        (?:hitting|beating|hurting|choking|strangling|kicking) (?:ME) |
        killing (?:him|her|them|my (?:KIN)) | got shocked|in the socket |
        going to get (?:them|him|her)$ | (?:car|bus|train|bike) (?:crash|accident)`,
    ],
  ],
};
